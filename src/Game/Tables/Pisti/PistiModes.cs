/*
 * Defines the four modes of Pişti, which differ only in GameMode and IsBluffingGame; solo and
 * paired play are told apart here by GameMode alone.
 */
namespace Tarvo.Game.Tables.Pisti;

// These carry no [GameType], so nothing loads them: there is no referee for Pişti.

public sealed class PistiGameSoloClassic(PistiInspectorElements elements, ObjectPool pool) : PistiGame(elements, pool)
{
    public override GAME_TYPES GameMode => GAME_TYPES.PISTI_SOLO_CLASSIC;
    protected override bool IsBluffingGame => false;
}

public sealed class PistiGameSoloBluff(PistiInspectorElements elements, ObjectPool pool) : PistiGame(elements, pool)
{
    public override GAME_TYPES GameMode => GAME_TYPES.PISTI_SOLO_BLUFF;
    /// <summary>
    /// True sends a real pişti down face down as well, and keeps the last card in the hand from
    /// playing itself.
    /// </summary>
    protected override bool IsBluffingGame => true;
}

public sealed class PistiGamePairedClassic(PistiInspectorElements elements, ObjectPool pool) : PistiGame(elements, pool)
{
    public override GAME_TYPES GameMode => GAME_TYPES.PISTI_PAIRED_CLASSIC;
    protected override bool IsBluffingGame => false;
}

public sealed class PistiGamePairedBluff(PistiInspectorElements elements, ObjectPool pool) : PistiGame(elements, pool)
{
    public override GAME_TYPES GameMode => GAME_TYPES.PISTI_PAIRED_BLUFF;
    protected override bool IsBluffingGame => true;
}
