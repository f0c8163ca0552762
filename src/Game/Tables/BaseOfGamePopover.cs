namespace Tarvo.Game.Tables;

/// <summary>A decision of the player that runs against the turn's clock. It covers neither the seats nor the hand.</summary>
public abstract class BaseOfGamePopover : BaseOfPopover
{
    static readonly VectorSprite
        track = new((painter, size) => painter.Ring(size / 2, size.X / 2, Palette.Ink.WithAlpha(0.5f), 7)),
        ring = new((painter, size) => painter.Ring(size / 2, size.X / 2, Palette.Online, 7));

    /// <summary>Seconds before the end of the time at which an unfinished choice is sent. Afterwards it wouldn't count.</summary>
    const double LastMoment = 0.5;

    FillerTimer timer = null!;
    Routine? lastMoment;

    /// <summary>The button that confirms the choice; none where each button already answers. It works once something is chosen.</summary>
    public virtual Button? MainButton => null;

    /// <summary>The rectangle of the panel.</summary>
    public UIRect Sheet { get; private set; } = null!;

    public sealed override void Show() => throw new InvalidOperationException("Call  Show(float countdownTime) function");

    /// <summary>Both times are milliseconds. The clock only runs in an online game.</summary>
    public void Show(int countdownTime, int totalTime)
    {
        AudioManager.Play(SOUNDS.GAME_POPOVER);
        GameManager.GameHud?.HideBanner();
        base.Show();
        timer.Stop();
        if (GameManager.GameStatus != GAME_STATUSES.ONLINE) return;
        var left = countdownTime > 0 ? countdownTime : totalTime;
        timer.Start(left, totalTime);
        StopRoutine(lastMoment);
        lastMoment = this.StartAfter(Wait.RealSeconds(left / 1000.0 - LastMoment), SendUnfinished);
    }

    /// <summary>Answers the decision, which also closes the popover.</summary>
    protected static void Send(BaseRequestByGameStatus request) => GameManager.CurrentGame!.SendAndDisablePlayables(request);

    /// <summary>The time is all but over, and something may be chosen already.</summary>
    protected virtual void SendUnfinished() { }

    protected override void OnHide() => timer.Stop();

    /// <summary>The panel: the question with the clock beside it, and what answers it below.</summary>
    protected Part[] Question(Label title, params ReadOnlySpan<Part> content)
    {
        var (arc, seconds) = (Panel(ring).Fill(), Title("", 24, align: TextAlign.Center).Fill());
        arc.FillFrom = FillFrom.Clockwise;
        var clock = Panel(track, arc, seconds).Sized(60, 60).Named("Clock");
        timer = new(0, 0, null, null, arc, clock.Object, seconds);
        var panel = TablePanel([Row(title, Space(), clock).Gaps(16).Sized(height: 60), .. content]);
        Sheet = panel.Rect;
        return [panel];
    }

    internal static ColumnLayout TablePanel(params ReadOnlySpan<Part> content) =>
        Column(content).Gaps(16, new Padding(28, 18, 28, 26)).Fit().On(WidgetPlates.Callout).AtCenter().Arrives(0);
}
