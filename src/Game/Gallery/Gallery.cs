using Tarvo.Game.Look;

namespace Tarvo.Game.Gallery;

/// <summary>The list of all pages. The key above a page, or Escape, leads back to it.</summary>
public sealed partial class Gallery : View
{
    Page? page;

    public static Gallery Open()
    {
        var screen = GameEngine.Current.Create("Gallery");
        screen.Add<Fit>().TakesHits = false;
        return screen.Add<Gallery>();
    }

    protected override void OnStart() => back.Clicked += Close;

    protected override void OnUpdate()
    {
        if (Engine.Keyboard.WasPressed(Key.Escape)) Close();
    }

    void Show(string name)
    {
        page = Page.Open(name);
        if (page == null) return;
        index.Object.SetActive(false);
        back.Object.SetActive(true);
        // The way back lies over the page.
        back.Object.SetParent(page.Object);
    }

    void Close()
    {
        if (page == null) return;
        back.Object.SetParent(Object);
        back.Object.SetActive(false);
        index.Object.SetActive(true);
        page.Object.Destroy();
        page = null;
    }
}
