using Tarvo.Engine.Sound;

namespace Tarvo.Game.Sounds;

/// <summary>What buttons, messages and results sound like.</summary>
public static class InterfaceSounds
{
    /// <summary>A button that gives way under the finger.</summary>
    public static readonly SoundClip Click = new(0.09, tape =>
    {
        tape.Add(Wave.Struck(0.0015, new(620, 0.045, 0.7), new(1240, 0.025, 0.3)));
        tape.Add(Wave.Noise(20, 0.012, 2600, 1800, 1, swell: 0.001), volume: 0.25f);
    }, loudness: 0.35f);

    /// <summary>Something opens or flies in.</summary>
    public static readonly SoundClip Whoosh = new(0.3, tape =>
    {
        tape.Add(Wave.Noise(21, 0.28, 350, 1700, 0.9, swell: 0.1), side: -0.4f);
        tape.Add(Wave.Noise(22, 0.28, 420, 2100, 0.9, swell: 0.13), side: 0.4f);
    }, loudness: 0.25f);

    /// <summary>A bubble that bursts: chat, small appearances.</summary>
    public static readonly SoundClip Pop = new(0.14, tape =>
    {
        for (var i = 0; i < 4; i++) tape.Add(Wave.Struck(0.002, new Ring(480 + 130 * i, 0.05, 0.5)), at: 0.011 * i);
        tape.AddRoom(0.08f, 0.2f);
    }, loudness: 0.4f);

    /// <summary>Two bells that ask for a glance: a message, your turn.</summary>
    public static readonly SoundClip Chime = new(1.3, tape =>
    {
        Bell(tape, 0, Pitch.E5, 0.8f, -0.15f);
        Bell(tape, 0.13, Pitch.A5, 1, 0.15f);
        tape.AddRoom(0.25f, 1.1f);
    }, loudness: 0.35f);

    /// <summary>Bells that climb and open into a chord.</summary>
    public static readonly SoundClip Win = new(2.6, tape =>
    {
        double[] climb = [Pitch.C5, Pitch.E5, Pitch.G5, Pitch.C6];
        for (var i = 0; i < climb.Length; i++) Bell(tape, 0.11 * i, climb[i], 0.7f + 0.1f * i, 0.3f * (i % 2 * 2 - 1));
        foreach (var note in (double[])[Pitch.C4, Pitch.G4, Pitch.E5, Pitch.G5, Pitch.C6]) Bell(tape, 0.5, note, 0.5f);
        tape.Add(Wave.Held(Pitch.C4, 1.9, 0.25), at: 0.45, volume: 0.16f);
        tape.Add(Wave.Held(Pitch.G4, 1.9, 0.25), at: 0.45, volume: 0.12f);
        tape.AddRoom(0.3f, 1.6f);
    }, loudness: 0.5f);

    /// <summary>Soft wood that steps down: next time.</summary>
    public static readonly SoundClip Lose = new(1.7, tape =>
    {
        double[] fall = [Pitch.A4, Pitch.F4, Pitch.D4];
        for (var i = 0; i < fall.Length; i++)
        {
            var wood = Wave.Struck(0.004, new(fall[i], 0.8, 0.8), new(fall[i] * 3.93, 0.12, 0.18), new(fall[i] / 2, 0.7, 0.35));
            tape.Add(wood, at: 0.24 * i, volume: 1 - 0.12f * i);
        }
        tape.AddRoom(0.25f, 1.2f);
    }, loudness: 0.4f);

    static void Bell(Tape tape, double at, double pitch, float volume, float side = 0)
    {
        var bell = Wave.Struck(0.003, new(pitch, 1.1, 0.7), new(pitch * 2, 0.7, 0.25), new(pitch * 2.99, 0.35, 0.14), new(pitch * 5.4, 0.12, 0.06));
        tape.Add(bell, at, volume, side);
    }
}
