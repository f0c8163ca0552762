namespace Tarvo.Game.Tables.Hud;

static class HudKit
{
    /// <summary>A small fact on glass, under the table's header.</summary>
    public static RowLayout Pill(params ReadOnlySpan<Part> parts) =>
        Row(parts).Gaps(10, new Padding(16, 0, 18, 0)).Sized(height: 52).On(Plates.Glass);
}
