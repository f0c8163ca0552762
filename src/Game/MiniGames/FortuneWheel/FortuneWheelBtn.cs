using Tarvo.Game.Lobby.GameTiles;
using Tarvo.Game.MiniGames.FortuneWheel.Screens;
using Tarvo.Game.Shell.Theme;
using Tarvo.Game.Store;

namespace Tarvo.Game.MiniGames.FortuneWheel;

/// <summary>The lobby's wheel: it turns while a free spin waits, and otherwise counts down to the next.</summary>
public sealed class FortuneWheelBtn : BaseTarvoMonoBehaviour
{
    Button button = null!;
    Label caption = null!;
    Image wheel = null!;

    Timer Timer => field ??= new(left => caption.Text = left.ToStringHHDDMM(), _ => UpdateBtnStatus());

    protected override Part[] Build()
    {
        button = LobbyTile.Offer("FreeWheel", GameArt.FortuneWheel, caption = Label("", 20))
            .With(Decoration(ThemeElement.ObjectType.MoreLabelFortuneWheel).Fill())
            .Hinted(T("WHEEL.TITLE"), Side.Below).OnClick(OnRunFortuneWheelBtnClicked);
        wheel = button.Object.Children[0].Get<Image>()!;
        return [Row(button)];
    }

    protected override void OnEnable()
    {
        this.ListenToVariables(UpdateBtnStatus, UserVariableNames.FORTUNE_WHEEL_NEXT_SPIN_TIME);
        UpdateBtnStatus();
    }

    // The wheel may turn on while the lobby leaves.
    protected override void OnDisable() => Timer.Stop();

    void UpdateBtnStatus()
    {
        Rest();
        button.Object.SetActive(GameManager.OnlineGameSettings?.IsFortuneWheelActive == true);
        if (!button.Object.ActiveSelf) return;
        var next = Account.FortuneWheelNextSpin;
        caption.Words = next.IsBiggerThenZero ? next.ToStringHHMMSS() : T("WHEEL.LOBBY_FREE");
        if (next.IsBiggerThenZero) Timer.Start(next.RemainingTime);
        // A few turns catch the eye; endless ones would never let the lobby rest.
        else wheel.Rect.SpinTo(-720, 3).Ease(Ease.InOutCubic);
    }

    void Rest()
    {
        Timer.Stop();
        Tween.KillAll(wheel.Rect);
        wheel.Turned(0);
    }

    static void OnRunFortuneWheelBtnClicked()
    {
        MenuManager.NavigateTo(Menus.FortuneWheel, new FortuneWheelMenu.Args(STORE_PATHS.MAIN_MENU_FORTUNE_WHEEL_BTN));
        AnalyticFactory.FortuneWheelMainLobbyButtonClicked();
    }
}
