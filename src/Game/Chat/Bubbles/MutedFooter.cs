namespace Tarvo.Game.Chat.Bubbles;

/// <summary>Stands in place of the field while the player is muted, and says for how long that is.</summary>
/// <param name="over">Called when the player may write again.</param>
public sealed class MutedFooter(Action over) : BaseTarvoMonoBehaviour
{
    TimedEventItem timer = null!;

    protected override Part[] Build()
    {
        var text = Label("", 24);
        timer = Countdown(text, LongTimes.Hours);
        timer.Format = time => T("CHAT_MUTED", time);
        timer.OnTimeOver += over;
        this.Fill();
        return [BaseOfBubbleMessaging.Footer(Icons.VolumeOff, text)];
    }

    protected override void OnEnable()
    {
        this.ListenToVariables(Restart, UserVariableNames.MUTED);
        Restart();
    }

    void Restart() => timer.StartCountDown(Account.UserMutedTime);
}
