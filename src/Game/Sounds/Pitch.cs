namespace Tarvo.Game.Sounds;

/// <summary>Pitches in hertz.</summary>
static class Pitch
{
    /// <summary>Reads a note like A4 or B♭3, written "Bb3".</summary>
    public static double Of(string name)
    {
        var step = "C D EF G A B".IndexOf(name[0]) + (name[1] == '#' ? 1 : name[1] == 'b' ? -1 : 0);
        return 440 * Math.Pow(2, (name[^1] - '4') + (step - 9) / 12.0);
    }
}
