namespace Tarvo.Game.Tables.Screens;

/// <summary>A side sheet over a table. The game goes on, so the hand stays in sight, and a press on the table returns to it.</summary>
public abstract class TableSheet : BaseOfMenu
{
    static readonly VectorSprite lightShade = Plates.Flat(Palette.Night.WithAlpha(0.25f), 0);

    protected override float BelowSheet => 340;

    protected override Component Shade() => Panel(lightShade).Named("Table");
}
