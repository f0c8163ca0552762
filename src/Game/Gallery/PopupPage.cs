using Tarvo.Game.Look;
using static Tarvo.Engine.UI.Layouts;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Gallery;

/// <summary>A page with a pop-up. Closing it leads back; where there is no way back, a button opens it again.</summary>
public abstract class PopupPage<T>(string name) : Page where T : Popup, new()
{
    T popup = null!;
    Button again = null!;

    protected override Part[] Build()
    {
        popup = New<T>(name).Fill();
        again = Button(Plates.Green, name).AtCenter(0, 0, 340, 84);
        again.Clicked += popup.Open;
        again.Object.SetActive(false);
        return [Panel(Grounds.Lobby).Fill(), again, popup];
    }

    protected override void OnStart()
    {
        popup.Closed += () => again.Object.SetActive(!Leave());
        popup.Open();
    }
}
