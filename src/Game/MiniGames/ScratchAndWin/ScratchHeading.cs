/*
 * Writes the title and the rule of a card in two ways: Print paints them into the picture used in
 * the fan, while Build and Show make live labels on the card that is scratched. Both take sizes,
 * middles, words and ink from the same constants and sheet, so that the two cards match.
 */
using SkiaSharp;

namespace Tarvo.Game.MiniGames.ScratchAndWin;

/// <summary>The name of a card and its rule, along its upper edge.</summary>
public sealed class ScratchHeading : View
{
    /// <summary>
    /// The narrowest card is 748 wide, so 440 leaves 154 at each side, clear of the stars that end
    /// at 86.
    /// </summary>
    const float TitleSize = 46, TitleLine = 42, RuleSize = 24, RuleLine = 85, Width = 440;

    Label title = null!, rule = null!;

    /// <summary>The same as part of a picture.</summary>
    public static void Print(Painter painter, float cardWidth, ScratchSheet sheet)
    {
        Line(T(sheet.Look.TitleKey), TitleSize, FontWeight.Black, TitleLine);
        Line(sheet.Rule, RuleSize, FontWeight.Bold, RuleLine);

        void Line(Words text, float size, FontWeight weight, float middle) =>
            painter.Text($"{text}", new(size, weight, sheet.Look.Ink),
                SKRect.Create(0, middle - Tarvo.Engine.UI.Label.Rise * size, cardWidth, 0));
    }

    public void Show(ScratchSheet sheet)
    {
        (title.Words, rule.Words) = (T(sheet.Look.TitleKey), sheet.Rule);
        title.Tint = rule.Tint = sheet.Look.Ink;
    }

    protected override Part[] Build()
    {
        this.Fill();
        return
        [
            title = Title("", TitleSize, align: TextAlign.Center).AtHead(0, TitleLine, Width, 58),
            rule = Label("", RuleSize, align: TextAlign.Center).AtHead(0, RuleLine, Width, 32),
        ];
    }
}
