namespace Tarvo.Game.Sounds;

/// <summary>Pitches in hertz.</summary>
static class Pitch
{
    public static readonly double
        C4 = Of("C4"), D4 = Of("D4"), F4 = Of("F4"), G4 = Of("G4"), A4 = Of("A4"),
        C5 = Of("C5"), E5 = Of("E5"), G5 = Of("G5"), A5 = Of("A5"), C6 = Of("C6");

    /// <summary>Reads a note like A4 or B♭3, written "Bb3".</summary>
    public static double Of(string name)
    {
        var step = "C D EF G A B".IndexOf(name[0]) + (name[1] == '#' ? 1 : name[1] == 'b' ? -1 : 0);
        return 440 * Math.Pow(2, (name[^1] - '4') + (step - 9) / 12.0);
    }
}
