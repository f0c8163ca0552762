using Tarvo.Game.Store.Screens;
using Tarvo.Game.Tables.Gifts;
using Tarvo.Game.Tables.Screens;

namespace Tarvo.Game.Tables.Seats;

// The gift that stands at this seat, and the button by which somebody sends one.
partial class PlayerActor
{
    public Button OpenGiftButton { get; private set; } = null!;

    /// <summary>Where a gift rests, and where the seat's own gifts start.</summary>
    public UIRect GiftPlacement { get; private set; } = null!;

    /// <summary>It takes the place of the button, and destroys the gift before it.</summary>
    public GiftItemController? CurrentGiftController
    {
        get;
        set
        {
            field?.Object.Destroy();
            field = value;
            ShowGiftButton();
        }
    }

    OpacityGroup GiftPlace()
    {
        var place = Group();
        GiftPlacement = place.Rect;
        return place;
    }

    Button GiftButton() => OpenGiftButton = Button(Plates.Quiet, "SendGift", Panel(Things.GiftBox).Share(0.76f))
        .Sized(46, 46).Reach(9).OnClick(OnSendGiftBtnClicked).Hidden();

    void ShowGiftButton() => OpenGiftButton.Object.SetActive(IsHere && IsOnline && CurrentGiftController == null);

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
        Tween.CompleteAll(OpenGiftButton);
        var isInGame = GameHUD.CurrentGameStatus == GameHUD.GAME_STATES.IN_GAME;
        if (isInGame && OpenGiftButton.Object.ActiveInHierarchy && GameManager.OnlineGameSettings?.HasNewGifts == true)
            AnimationUtils.GetFlatScaleBounce(OpenGiftButton.Rect, 0.5, 1.2f).Loop(3).For(OpenGiftButton);
    }

    internal void OnSendGiftBtnClicked()
    {
        if (IsHere) BaseGiftStore.Open(this);
    }
}
