using Tarvo.Game.Look;
using static Tarvo.Engine.UI.Pieces;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Gallery;

/// <summary>A page with a pop-up, and behind it a button that opens it again.</summary>
public abstract class PopupPage<T>(string name) : Page where T : Popup, new()
{
    T popup = null!;

    protected override Part[] Build()
    {
        popup = New<T>(name).Fill();
        var open = Button(Plates.Green, name).AtCenter(0, 0, 340, 84);
        open.Clicked += popup.Open;
        return [Plate(Grounds.Lobby).Fill(), open, popup];
    }

    protected override void OnStart() => popup.Open();
}
