using Tarvo.Engine.Sound;
using static Tarvo.Game.Sounds.Instruments;
using static Tarvo.Game.Sounds.InterfaceSounds;
using static Tarvo.Game.Sounds.Levels;

namespace Tarvo.Game.Sounds;

/// <summary>What is heard at a table. All sounds are made in code, from what the things are: paper, wood, clay, felt.</summary>
public static class TableSounds
{
    /// <summary>A card that lands on felt: a rush of air, the slap of paper, a dull thud.</summary>
    public static readonly SoundClip[] Cards = [.. Enumerable.Range(0, 5).Select(take => Clip(0.22, Move, tape =>
    {
        // Some fall flatter, some with an edge first.
        double at = 0.045 + 0.004 * take, slap = 2700 + 260 * (take * 2 % 5);
        tape.Add(Wave.Noise(200 + take, 0.07, 1800, 4200, 1.1, swell: 0.045), volume: 0.2f + 0.08f * take, side: -0.1f);
        tape.Add(Wave.Noise(210 + take, 0.05, slap, 1600, 0.9, swell: 0.001), at, volume: 0.8f, side: 0.1f);
        tape.Thud(at + 0.001, 0.7f + 0.12f * (take * 3 % 5));
        tape.AddRoom(0.1f, 0.25f);
    }))];

    /// <summary>A trick that is swept over the felt and knocked together.</summary>
    public static readonly SoundClip Sweep = Clip(0.42, Touch, tape =>
    {
        tape.Add(Wave.Noise(3, 0.26, 1100, 2800, 1, swell: 0.12), volume: 0.6f);
        tape.Thud(0.26, 0.4f);
        tape.AddRoom(0.1f, 0.25f);
    });

    /// <summary>Cards that are shuffled and let fall into each other.</summary>
    public static readonly SoundClip Shuffle = Clip(0.95, Move, tape =>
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
    });

    /// <summary>A tile that is put down on wood.</summary>
    public static readonly SoundClip[] Tiles = [.. Enumerable.Range(0, 4).Select(take => Clip(0.3, Move, tape =>
    {
        tape.Add(Wave.Noise(220 + take, 0.012, 5200, 3000, 1, swell: 0.0005), volume: 0.3f);
        tape.Add(Wave.Struck(0.0008, new(2340, 0.06, 0.5), new(3720, 0.04, 0.3), new(5480, 0.02, 0.12)), side: 0.1f);
        tape.Add(Wave.Struck(0.001, new(236, 0.1, 0.35), new(418, 0.09, 0.3), new(873, 0.06, 0.25)), side: -0.1f);
        // It tips over its edge and comes to rest.
        tape.Add(Wave.Struck(0.0004, new(2410, 0.03, 0.16), new(905, 0.05, 0.14), new(402, 0.07, 0.12)), at: 0.034 + 0.011 * take,
            volume: 1.6f - 0.35f * take);
        tape.AddRoom(0.12f, 0.3f);
    }))];

    /// <summary>Four cards that are flicked off the pack.</summary>
    public static readonly SoundClip Deal = Clip(0.6, Move, tape =>
    {
        for (var i = 0; i < 4; i++)
        {
            tape.Add(Wave.Noise(140 + i, 0.09, 1900, 4000, 1, swell: 0.035), 0.11 * i, side: 0.3f * i - 0.45f);
            tape.Thud(0.11 * i + 0.06, 0.3f);
        }
        tape.AddRoom(0.1f, 0.25f);
    });

    /// <summary>Tiles that are stirred on the table.</summary>
    public static readonly SoundClip Stir = Clip(1.5, Move, tape =>
    {
        tape.Scatter(46, 0, 1.25, 1, choice => Clack(1.05 + 0.6 * choice));
        tape.Add(Wave.Noise(150, 1.4, 700, 500, 1, swell: 0.3), volume: 0.3f);
        tape.AddRoom(0.12f, 0.3f);
    });

    /// <summary>A tile that is lifted off the rack or put back.</summary>
    public static readonly SoundClip TileOnRack = Clip(0.2, Faint, tape =>
    {
        tape.Add(Clack(1));
        tape.AddRoom(0.12f, 0.3f);
    });

    /// <summary>A chip that falls on others: the player's own, and somebody else's further away.</summary>
    public static readonly SoundClip Chip = Stake(Move), FarChip = Stake(Faint);

    /// <summary>A second of the clock that runs out while a player thinks, tick, tock, and what falls between these when it hurries.</summary>
    public static readonly SoundClip Clock = Ticks(0), HurriedClock = Ticks(0.25);

    public static readonly SoundClip
        MyTurn = Phrase(Bell, "E5 A5", 0.11, Touch),
        Enter = Phrase(Harp, "C4 G4 C5 E5", 0.07, Notice),
        Leave = Phrase(Harp, "E5 C5 G4", 0.08, Move),
        Bid = Phrase(Marimba, "G5", 0, Touch),
        Trump = Phrase(Bell, "D5+G4 G5+B4", 0.1, Notice);

    /// <summary>The first trump comes down with some weight.</summary>
    public static readonly SoundClip TrumpBroken = Clip(1.2, Notice, tape =>
    {
        tape.Add(Drum(82), volume: 1.2f);
        tape.Add(Snap(160), volume: 0.6f);
        tape.Play(Harp, "A3 E4 A4 E5", 0.025, volume: 0.4f);
        tape.AddRoom(0.25f, 0.9f);
    });

    static SoundClip Ticks(double at) => Loop(1, Notice, tape =>
    {
        tape.Add(Wave.Struck(0.0006, new(1950, 0.05, 0.5), new(1130, 0.09, 0.7), new(520, 0.1, 0.4)), at, side: -0.15f);
        tape.Add(Wave.Struck(0.0006, new(1560, 0.05, 0.4), new(905, 0.09, 0.7), new(430, 0.1, 0.45)), at + 0.5, volume: 0.8f, side: 0.15f);
        tape.AddRoom(0.12f, 0.25f);
    });

    static SoundClip Stake(float level) => Clip(0.32, level, tape =>
    {
        tape.Chips(3, 0, 0.09);
        tape.AddRoom(0.12f, 0.35f);
    });
}
