using Tarvo.Game.Art.Drawings;
using static Tarvo.Game.MiniGames.HorseRace.HORSE_COLOR;

namespace Tarvo.Game.MiniGames.HorseRace;

public enum HORSE_COLOR { YELLOW = 1, GREEN, RED, BLACK, BLUE, PURPLE, ORANGE, MAGENTA }

/// <summary>What a horse looks like. Its colour is that of its jockey's shirt, its button and its number.</summary>
public sealed class HorseData
{
    /// <summary>By number.</summary>
    public static readonly IReadOnlyList<HorseData> All =
    [
        new(ORANGE, "#FF8A1E", coat: "#7A4526", mane: "#2E1B16"),
        new(MAGENTA, "#EC4FB0", coat: "#ECEFF6", mane: "#A9B4CC"),
        new(RED, "#E8363F", coat: "#454258", mane: "#22202E"),
        new(BLUE, "#2F8FF0", coat: "#C8702F", mane: "#7A3616"),
        new(BLACK, "#39415C", coat: "#E6B566", mane: "#FFF3D6"),
        new(GREEN, "#1FA85A", coat: "#9A4E2C", mane: "#35201A"),
        new(PURPLE, "#8A52E6", coat: "#A7AEC0", mane: "#4C546C"),
        new(YELLOW, "#E3AC00", coat: "#5E3A2A", mane: "#E9D3A8"),
    ];

    /// <summary>What every horse looks like for which there is nothing better.</summary>
    public static readonly HorseData Yellow = All[^1];

    HorseData(HORSE_COLOR colorName, string color, string coat, string mane)
    {
        (ColorName, Color, Coat, Mane) = (colorName, Color.Hex(color), Color.Hex(coat), Color.Hex(mane));
        HorseHeadSprite = Sketch.Thing(pen => Machines.Horse(pen, Coat, Mane, Color));
        BetHorseColorSprite = new((painter, size) =>
        {
            painter.Circle(size / 2, size.X / 2, Color.White);
            painter.Circle(size / 2, 0.43f * size.X, Color);
        });
    }

    public HORSE_COLOR ColorName { get; }
    public Color Color { get; }
    public Color Coat { get; }
    public Color Mane { get; }
    public VectorSprite HorseHeadSprite { get; }

    /// <summary>The disc on which its number stands.</summary>
    public VectorSprite BetHorseColorSprite { get; }

    /// <summary>Of the number on its colour.</summary>
    public Color Ink => ColorName is YELLOW or ORANGE ? Hues.Coal : Color.White;

    /// <summary>What sets a white number off from its colour.</summary>
    public Shadow? Outline => Ink == Color.White ? SharpShadow : null;

    /// <summary>None for a number that no horse has.</summary>
    public static HorseData? Of(int number) => All.ElementAtOrDefault(number - 1);
}
