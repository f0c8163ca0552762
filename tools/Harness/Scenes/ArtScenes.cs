using Tarvo.Engine.Drawing;
using Tarvo.Game.Art;
using Tarvo.Harness.Widgets;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Harness.Scenes;

/// <summary>Sheets of all pictures, on the grounds that they have to stand out from.</summary>
sealed class ArtScenes : IScenes
{
    const float Width = 1680, Height = 880, Gap = 14, SmallestInUse = 32;

    static readonly VectorSprite[] grounds = [Ground("#24457C"), Ground("#0F7053"), Ground("#D9782A")];

    public IEnumerable<Scene> All =>
    [
        .. ArtSheets.Stills.Select(sheet => Page(sheet.Key, () => Sheet([.. sheet.Value().Select(sprite => Panel(sprite))]))),
        Page("moving", () => Sheet([.. ArtSheets.Moving.Select(book => new FlipbookGraphic { Flipbook = book })])) with { Rest = 0.9 },
        Page("small", Small),
        Page("texts", Texts),
    ];

    static Scene Page(string name, Func<Component> layout) => new($"Art-{name}", player => player.Shows($"Art: {name}", layout));

    static VectorSprite Ground(string color) => new((painter, size) => painter.Rect(size.ToArea(), Color.Hex(color)));

    /// <summary>As large as they all fit.</summary>
    static Component Sheet(Graphic[] pictures)
    {
        var columns = Enumerable.Range(6, 30).First(across => Math.Ceiling(pictures.Length / (float)across) * Width / across <= Height);
        var cell = Width / columns;
        return Group([.. pictures.Chunk(columns).Select((row, i) => Band(i, row, cell - Gap, cell).At(0, i * cell, Width, cell))]);
    }

    static Component Small()
    {
        const float cell = SmallestInUse + 3;
        var rows = ArtSheets.Icons.Chunk((int)(Width / cell)).ToArray();
        return Group([.. Enumerable.Range(0, grounds.Length * rows.Length).Select(i =>
            Band(i / rows.Length, [.. rows[i % rows.Length].Select(sprite => Panel(sprite))], SmallestInUse, cell).At(0, i * cell, Width,
                cell))]);
    }

    static Image Band(int ground, Graphic[] pictures, float size, float cell) => Panel(grounds[ground % grounds.Length],
        [.. pictures.Select((picture, i) => picture.At(i * cell + (cell - size) / 2, (cell - size) / 2, size, size))]);

    static Component Texts()
    {
        var marked = Label("", 40);
        marked.Markup = "<sprite name=\"chip\"> 250  <sprite name=\"gem\"> 36  <sprite name=\"cup\"> 120  J<sprite name=\"Spades\">  "
            + "<sprite name=\"flag-tr\"> Türkçe  <sprite name=\"flag-en\"> English";
        return Layouts.Column(marked, Label("Koz ♠, elimde A♥ K♦ 10♣ var 😎", 40),
            Label("İyi oyunlar 🙂 👍🏽 ❤️ 😂😍😡😭😴😮👏", 24)).Gaps(30);
    }
}
