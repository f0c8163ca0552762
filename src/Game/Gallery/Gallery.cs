/*
 * Keeps the open pages on a stack above the front, with an empty stack meaning that the front
 * itself is seen. Show pushes a page and fades it in, Close pops it and fades it out, and both
 * then let PlaceBack adjust the key. A page asks for either through its Left event. Meanwhile
 * OnStart has the miniatures drawn as tasks and starts a routine for each that waits for its
 * picture.
 */
using Tarvo.Engine.Drawing;
using Tarvo.Engine.Tweens;
using Tarvo.Game.Look;

namespace Tarvo.Game.Gallery;

/// <summary>All pages, and a front that leads to them. The key above a page, or Escape, leads back to it.</summary>
public sealed partial class Gallery : View
{
    readonly Stack<Page> pages = [];

    /// <summary>What the player sees: the page that was opened last, or the front.</summary>
    SceneObject Top => pages.TryPeek(out var page) ? page.Object : front.Object;

    /// <summary>When the front shows all screens in small.</summary>
    public Task Miniatures { get; private set; } = Task.CompletedTask;

    public static Gallery Open()
    {
        var screen = GameEngine.Current.Create("Gallery");
        screen.Add<DesignScaler>().TakesHits = false;
        return screen.Add<Gallery>();
    }

    protected override void OnStart()
    {
        back.Clicked += Close;
        Aces.Deal(aces, 96, 30);
        var pictures = miniatures.Select(screen => Miniature.Take(screen.Page)).ToArray();
        Miniatures = Task.WhenAll(pictures);
        for (var i = 0; i < pictures.Length; i++) StartRoutine(Show(pictures[i], miniatures[i].Picture));
    }

    static IEnumerator<Wait> Show(Task<Picture> miniature, Image place)
    {
        yield return Wait.For(miniature);
        place.Sprite = miniature.Result;
        place.FadeTo(1, 0.3);
    }

    void Show(string name)
    {
        if (Page.Open(name) is not { } page) return;
        // Must be read before the push; afterwards Top would be the new page, which would then
        // hide itself.
        var below = Top;
        pages.Push(page);
        page.Left += to =>
        {
            if (to == null) Close();
            else Show(to);
        };
        Engine.Keyboard.WentBack += Close;
        PlaceBack();
        var fade = page.Object.Add<OpacityGroup>();
        fade.Alpha = 0;
        // What lies below stays active until the fade ends, since it still shows through.
        fade.FadeTo(1, Motion.Screen).OnComplete(() => below.SetActive(false));
    }

    void Close()
    {
        if (!pages.TryPop(out var page)) return;
        Engine.Keyboard.WentBack -= Close;
        // The page is already popped, so Top is now the one below, and it has to be there before
        // the fade uncovers it.
        Top.SetActive(true);
        PlaceBack();
        var fade = page.Object.Get<OpacityGroup>()!;
        fade.BlocksHits = false;
        // Ends an opening fade that may still run; it would work against this one.
        Tween.KillAll(fade);
        fade.FadeTo(0, Motion.Screen).OnComplete(page.Object.Destroy);
    }

    void PlaceBack()
    {
        back.Object.SetActive(pages.Count > 0);
        if (!pages.TryPeek(out var page)) return;
        if (page.IsSheet) back.At(32, 58, 64, 64);
        else back.AtHead(0, 36, 64, 64);
    }
}
