using Tarvo.Game.Store.Screens;
using Tarvo.Game.Tables.Screens;

namespace Tarvo.Game.Tables.Seats;

// The button by which somebody sends this seat a gift.
partial class PlayerActor
{
    public Button OpenGiftBtn { get; private set; } = null!;

    Button GiftButton() => OpenGiftBtn = Button(Plates.Quiet, "SendGift", Panel(Things.GiftBox).Share(0.76f))
        .Sized(46, 46).Reach(9).OnClick(OnSendGiftBtnClicked).Hidden();

    void ShowGiftButton(bool hasUser) => OpenGiftBtn.Object.SetActive(hasUser && IsOnline);

    void ListenForGiftNews()
    {
        Listen(GameHUD.OnGameStateUpdate, UpdateGiftBtnAnimation);
        Listen(MenuManager.OnMenuChangeEvent, change =>
        {
            if (change.PreviousMenu == Menus.GiftStore) UpdateGiftBtnAnimation();
        });
    }

    /// <summary>It hops a few times at the start of a game while the store has gifts that the player hasn't seen.</summary>
    void UpdateGiftBtnAnimation()
    {
        Tween.CompleteAll(OpenGiftBtn);
        var isInGame = GameHUD.CurrentGameStatus == GameHUD.GAME_STATES.IN_GAME;
        if (isInGame && OpenGiftBtn.Object.ActiveInHierarchy && GameManager.OnlineGameSettings?.HasNewGifts == true)
            AnimationUtils.GetFlatScaleBounce(OpenGiftBtn.Rect, 0.5, 1.2f).Loop(3).For(OpenGiftBtn);
    }

    void OnSendGiftBtnClicked()
    {
        if (IsRealPlayer) BaseGiftStore.Open(this);
    }
}
