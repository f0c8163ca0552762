using Material.Icons;
using Tarvo.Game.Look;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Gallery;

partial class Gallery
{
    const int Columns = 4;

    OpacityGroup index = null!;
    Button back = null!;

    protected override Part[] Build()
    {
        back = Button(Plates.Quiet, MaterialIconKind.ArrowLeft).At(928, 4, 64, 64);
        back.Object.SetActive(false);
        // It lies over every page.
        back.Object.Add(new Canvas { OverridesOrder = true, Order = 100 });
        back.Object.Add<HitTester>();
        index = Group(
            Plate(Grounds.Lobby).Fill(),
            Title("Tarvo", 96).Over(SoftShadow).At(120, 60, 600, 116),
            Group([.. Page.Names.Select(Entry)]).At(120, 230, 1680, 800)).Fill();
        return [index, back];
    }

    Part Entry(string name, int place)
    {
        var button = Button(Plates.Blue, name, 30).At(420 * (place % Columns), 110 * (place / Columns), 396, 80);
        button.Clicked += () => Show(name);
        return button;
    }
}
