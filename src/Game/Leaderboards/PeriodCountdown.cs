/*
 * Shows the remaining time beside a timer icon and hides itself when none is left. Start can be
 * called again at any time after Build and replaces the running countdown; at the end, End hides
 * the view and then raises OnTimeOver.
 */
namespace Tarvo.Game.Leaderboards;

/// <summary>The hours, minutes and seconds until a ranking begins anew. It is only there while it runs.</summary>
public sealed class PeriodCountdown(float size) : View
{
    Label text = null!;
    Timer timer = null!;

    public event Action? OnTimeOver;

    public void Start(long milliseconds)
    {
        // Stopped even if no new time follows, or the old countdown would run on behind a hidden
        // view.
        timer.Stop();
        Object.SetActive(milliseconds > 0);
        if (milliseconds > 0) timer.Start(milliseconds);
    }

    protected override Part[] Build()
    {
        timer = new(left => text.Text = left.ToStringHHDDMM(), _ => End());
        var time = Pair(Icons.TimerOutline, text = Title("", size, Palette.Gold));
        return [Row(time).Gaps(0, new Padding(0.5f * size, 0.15f * size, 0.6f * size, 0.15f * size)).On(Plates.DeepGlass)];
    }

    protected override void OnDisable() => timer.Stop();

    void End()
    {
        Object.SetActive(false);
        OnTimeOver?.Invoke();
    }
}
