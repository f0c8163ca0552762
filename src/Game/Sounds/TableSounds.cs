using Tarvo.Engine.Sound;

namespace Tarvo.Game.Sounds;

/// <summary>What is heard at a table. All sounds are made in code, from what the things are: paper, wood, clay, felt.</summary>
public static class TableSounds
{
    /// <summary>A card that lands on felt: a rush of air, the slap of paper, a dull thud.</summary>
    public static readonly SoundClip Card = new(0.22, tape =>
    {
        tape.Add(Wave.Noise(1, 0.07, 1800, 4200, 1.1, swell: 0.045), volume: 0.35f, side: -0.1f);
        tape.Add(Wave.Noise(2, 0.05, 3200, 1600, 0.9, swell: 0.001), at: 0.05, volume: 0.8f, side: 0.1f);
        tape.Add(Wave.Noise(3, 0.11, 420, 180, 0.8, swell: 0.002), at: 0.051, volume: 1.5f);
        tape.Add(Wave.Struck(0.002, new Ring(118, 0.09, 0.5)), at: 0.051);
        tape.AddRoom(0.1f, 0.25f);
    }, loudness: 0.55f);

    /// <summary>Cards that are shuffled and let fall into each other.</summary>
    public static readonly SoundClip Shuffle = new(0.95, tape =>
    {
        for (var i = 0; i < 26; i++)
        {
            // They fall slowly at first, then faster, and the last ones one by one again.
            double place = i / 25.0, at = 0.05 + 0.62 * (place + 0.09 * Math.Sin(2 * Math.PI * place));
            var slap = Wave.Noise(100 + i, 0.035, 2600 + i % 5 * 300, 1500, 0.8, swell: 0.001);
            tape.Add(slap, at, volume: 0.4f + 0.3f * (i % 3), side: (i % 2 - 0.5f) * 0.5f);
        }
        tape.Add(Wave.Noise(130, 0.16, 900, 2600, 1, swell: 0.1), at: 0.7, volume: 0.4f);
        tape.Add(Wave.Noise(131, 0.1, 400, 200, 0.8, swell: 0.002), at: 0.8, volume: 1.2f);
        tape.AddRoom(0.1f, 0.3f);
    }, loudness: 0.5f);

    /// <summary>A tile that is put down on wood.</summary>
    public static readonly SoundClip Tile = new(0.3, tape =>
    {
        tape.Add(Wave.Noise(4, 0.012, 5200, 3000, 1, swell: 0.0005), volume: 0.5f);
        tape.Add(Wave.Struck(0.0004, new(2340, 0.05, 0.5), new(3720, 0.035, 0.35), new(5480, 0.02, 0.2)), side: 0.1f);
        tape.Add(Wave.Struck(0.001, new(236, 0.13, 0.7), new(418, 0.11, 0.55), new(873, 0.07, 0.4)), side: -0.1f);
        // It tips over its edge and comes to rest.
        tape.Add(Wave.Struck(0.0004, new(2410, 0.03, 0.16), new(905, 0.05, 0.14), new(402, 0.07, 0.12)), at: 0.043);
        tape.AddRoom(0.12f, 0.3f);
    }, loudness: 0.6f);

    /// <summary>A chip that falls on others.</summary>
    public static readonly SoundClip Chip = new(0.32, tape =>
    {
        Clink(tape, 0, 1, 1);
        Clink(tape, 0.038, 1.07, 0.55f);
        Clink(tape, 0.066, 0.97, 0.3f);
        tape.AddRoom(0.12f, 0.35f);
    }, loudness: 0.5f);

    /// <summary>A hand full of chips.</summary>
    public static readonly SoundClip Chips = new(0.9, tape =>
    {
        var random = new Random(5);
        for (var i = 0; i < 16; i++)
        {
            double place = i / 15.0, at = 0.6 * place * (0.7 + 0.3 * place) + 0.015 * random.NextDouble(), pitch = 0.92 + 0.18 * random.NextDouble();
            Clink(tape, at, pitch, volume: (float)(1 - 0.6 * place), side: (float)(random.NextDouble() - 0.5));
        }
        tape.AddRoom(0.15f, 0.4f);
    }, loudness: 0.5f);

    /// <summary>A second of the clock that runs while a player thinks: tick, tock.</summary>
    public static readonly SoundClip Clock = new(1, tape =>
    {
        tape.Add(Wave.Struck(0.0006, new(1950, 0.03, 0.6), new(1130, 0.05, 0.7), new(520, 0.05, 0.3)), side: -0.15f);
        tape.Add(Wave.Struck(0.0006, new(1560, 0.03, 0.5), new(905, 0.055, 0.7), new(430, 0.06, 0.35)), at: 0.5, volume: 0.8f, side: 0.15f);
        tape.AddRoom(0.12f, 0.25f);
    }, isLoop: true, loudness: 0.4f);

    static void Clink(Tape tape, double at, double pitch, float volume, float side = 0)
    {
        tape.Add(Wave.Struck(0.0003, new(2870 * pitch, 0.07, 0.55), new(4310 * pitch, 0.05, 0.4), new(6240 * pitch, 0.03, 0.18)), at, volume, side);
        tape.Add(Wave.Struck(0.0008, new Ring(760 * pitch, 0.035, 0.5)), at, volume, side);
    }
}
