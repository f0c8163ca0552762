namespace Tarvo.Game.MiniGames;

/// <summary>The fixed step at which the mini-games move. One game may be shown before the last is hidden, so they are counted.</summary>
sealed class MiniGameStep
{
    const double Seconds = 0.035;

    static readonly EngineLocal<MiniGameStep> current = new(() => new());

    int holders;
    double usual;

    public static void HoldWhileShown(Component machine)
    {
        var (step, time) = (current.Value, machine.Engine.Time);
        if (step.holders++ == 0) (step.usual, time.FixedStep) = (time.FixedStep, Seconds);
        machine.EndOnDisable(step, () =>
        {
            if (--step.holders == 0) time.FixedStep = step.usual;
        });
    }
}
