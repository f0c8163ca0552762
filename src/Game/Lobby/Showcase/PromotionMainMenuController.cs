namespace Tarvo.Game.Lobby.Showcase;

/// <summary>The lobby's showcase: the banners that the server names, one after the other. Once built, a banner stays.</summary>
sealed class PromotionMainMenuController : BaseTarvoMonoBehaviour
{
    const double BetweenBuilds = 1, BeforeTurning = 0.2, AfterTurning = 0.3;

    readonly OrderedDictionary<string, MainMenuHighlightBase> casesOnScreen = [];
    ScrollPaging scrollPaging = null!;
    Routine? rotation;

    /// <summary>Without banners the strip gives its room away.</summary>
    public bool HasBanners => casesOnScreen.Count > 0 || Names.Any(name => Highlights.Find(name) != null);

    static IEnumerable<string> Names =>
        OnlineSettings.AppConfigs.MainLobbyShowCasesBundles.Where(name => name != Highlights.Invite || OnlineSettings.InviteCode.IsActive);

    protected override Part[] Build()
    {
        scrollPaging = Pager().Fill();
        scrollPaging.Interactable = false;
        // A banner's shadow would be cut off at the pager's edges and fill their corners.
        scrollPaging.Object.Get<Clip>()!.Corner = Plates.RaisedCorner;
        return [scrollPaging];
    }

    protected override void OnEnable() => StartRoutine(InstantiateShowCases());

    IEnumerator<Wait> InstantiateShowCases()
    {
        foreach (var name in Names)
        {
            if (casesOnScreen.ContainsKey(name) || Highlights.Find(name) is not { } make) continue;
            var banner = casesOnScreen[name] = make();
            ((Part)banner).Object!.SetParent(scrollPaging.Content!.Object);
            ShowHighlights();
            yield return Wait.RealSeconds(BetweenBuilds);
        }
        ShowHighlights();
    }

    void ShowHighlights()
    {
        if (casesOnScreen.Count > 0 && rotation is not { IsDone: false }) rotation = StartRoutine(Rotate());
    }

    IEnumerator<Wait> Rotate()
    {
        MainMenuHighlightBase? current = null;
        for (var index = 0; casesOnScreen.GetAt(index).Value is var next && next != current; index = (index + 1) % casesOnScreen.Count)
        {
            current?.HideHighlight();
            yield return Wait.RealSeconds(BeforeTurning);
            scrollPaging.ChangeCurrentPage(index);
            yield return Wait.RealSeconds(AfterTurning);
            next.ShowHighlight();
            current = next;
            yield return Wait.RealSeconds(OnlineSettings.AppConfigs.PromotionChangeInterval / 1000.0);
            // Under a window nobody looks at it, and each turn costs the frames of a whole second.
            yield return Wait.Until(() => MenuManager.CurrentMenu == Menus.MainLobby);
        }
    }
}
