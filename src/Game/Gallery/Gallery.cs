using Tarvo.Engine.Tweens;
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
        var fade = page.Object.Add<OpacityGroup>();
        fade.Alpha = 0;
        Tween.To(() => fade.Alpha, alpha => fade.Alpha = alpha, 1, 0.16).For(fade);
        index.Object.SetActive(false);
        back.Object.SetActive(true);
    }

    void Close()
    {
        if (page == null) return;
        back.Object.SetActive(false);
        index.Object.SetActive(true);
        page.Object.Destroy();
        page = null;
    }
}
