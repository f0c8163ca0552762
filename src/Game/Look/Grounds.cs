namespace Tarvo.Game.Look;

/// <summary>What a whole screen lies on.</summary>
public static class Grounds
{
    public static readonly VectorSprite
        Lobby = Glow(1400, 900, 0.35f, "#2A4F8F", "#17305E", "#0C1B38", middleAt: 0.45f),
        Cards = Glow(1100, 620, 0.44f, "#13694F", "#0D5342", "#06332C"),
        Tiles = Glow(1100, 620, 0.4f, "#2F6FB8", "#1D4A8C", "#0E2450"),
        PrivateTable = Glow(1100, 620, 0.42f, "#7A2A48", "#541B36", "#260A18"),
        KnockoutTable = Glow(1100, 620, 0.42f, "#4A2E86", "#33205F", "#150C30"),
        Slot = Glow(1200, 800, 0.4f, "#8B3AB8", "#4A1C7A", "#210B40");

    /// <summary>A light in the middle of the width. Its size is that on the screen of the design page and grows with the screen.</summary>
    /// <param name="centerY">As a part of the height.</param>
    public static VectorSprite Glow(
        float radiusX, float radiusY, float centerY, string center, string middle, string edge, float middleAt = 0.5f)
    {
        var light = Gradient.Radial(new(0.5f, centerY), new(radiusX / 1920, radiusY / 1080),
            (0, Color.Hex(center)), (middleAt, Color.Hex(middle)), (1, Color.Hex(edge)));
        return new VectorSprite((painter, size) => painter.Rect(size.ToArea(), light));
    }
}
