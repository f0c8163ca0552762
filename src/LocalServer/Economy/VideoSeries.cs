namespace Tarvo.LocalServer.Economy;

/// <summary>Each video pays the next step. After the last one the series rests until its time is over.</summary>
sealed class VideoSeries : Feature<VideoSeriesNumbers>
{
    sealed class Progress
    {
        public int Step { get; set; }
        public long End { get; set; }
    }

    public VideoSeries() => On(REWARDED_VIDEO_SERIES_REQUEST, (player, o) => Watch(player, o.Int("s")));

    protected internal override void AddAccountData(Player player, SFSObject account) => account.PutObject("rvs", ToSFSObject(player));

    protected override void Check() => Demand(Numbers.Steps.Length > 0, "steps", "needs a step");

    /// <param name="step">What the player was promised. It is paid also when the time of the series ran out during the video.</param>
    void Watch(Player player, int step)
    {
        var progress = player.State<Progress>();
        if (step == 0 || step != progress.Step) progress = Of(player);
        if (progress.Step < Numbers.Steps.Length && Server.Get<Videos>().Accept(player))
        {
            if (progress.Step == 0) progress.End = Clock.EpochMs + Numbers.Every.Ms();
            Server.Get<Belongings>().Give(player, Numbers.Steps[progress.Step++]);
        }
        player.Send(REWARDED_VIDEO_SERIES_RESPONSE, ToSFSObject(player));
    }

    Progress Of(Player player)
    {
        var progress = player.State<Progress>();
        if (Clock.Until(progress.End, Numbers.Every) == 0) (progress.Step, progress.End) = (0, 0);
        return progress;
    }

    SFSObject ToSFSObject(Player player)
    {
        var progress = Of(player);
        return new SFSObject()
            .PutInt("p", progress.Step)
            .PutLong("rt", Clock.Until(progress.End))
            .PutObject("s", new SFSObject().PutArray("r", Numbers.Steps.Select(step => step.ToSFSArray()).ToSFSArray()));
    }
}

/// <param name="Every">From the first video of a series to the next series.</param>
sealed record VideoSeriesNumbers(TimeSpan Every, Product[][] Steps);
