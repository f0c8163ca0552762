/*
 * Shows the prize for a person's rank and the buttons that suit that person. A row or podium place
 * calls LoadItem with the whole ranking and one person; it keeps the person's id, then sets the
 * prize, the gift box, the compare button and the state of the other buttons. In a FRIENDLY
 * ranking that state follows the buddy's presence through UpdateBuddyBtnStatus, which the
 * listeners from OnEnable also run. Build has to have made the controls before LoadItem runs.
 */
using Tarvo.Game.Lobby;
using Tarvo.Game.Rewards;
using Tarvo.Game.Social;
using Tarvo.Game.Social.Screens;
using Tarvo.Game.Store;
using Tarvo.Game.Store.Screens;

namespace Tarvo.Game.Leaderboards;

/// <summary>The prize of a rank, and what the player can do about who holds it.</summary>
/// <param name="line">An empty row or column for the two.</param>
sealed class LeaderboardActions(LineLayout line) : BaseTarvoMonoBehaviour
{
    /// <summary>
    /// The order matches the arguments of btnStates in Build, where default stands for NONE; a new
    /// state needs its button at the same position.
    /// </summary>
    enum BTN_STATES { NONE, STORE, JOIN_GAME, CHALLENGE }

    UIUpdaterByState btnStates = null!;
    RowLayout prize = null!;
    Image prizeIcon = null!;
    Label prizeAmount = null!;
    Button giftBox = null!, compare = null!, challenge = null!;
    int dbId;

    /// <summary>
    /// Looked up at each use, so callers must cope with null for somebody who is not a buddy.
    /// </summary>
    TarvoBuddy? Buddy => Account.GetBuddy(dbId);

    public void LoadItem(SetLeaderBoardViewModel leaderboard, LeaderboardPerson person)
    {
        dbId = person.DbId;
        var (type, isOther) = (leaderboard.LeaderBoardType, dbId != Account.DbId);
        // Matched by rank, not by position: two people who share rank 2 both show the prize of
        // place 2, and a rank without a reward gives null.
        var reward = leaderboard.Rewards.FirstOrDefault(reward => reward.Rank == person.Rank)?.ProductItem;
        ShowPrize(reward);
        giftBox.Object.SetActive(type == LEADERBOARD_TYPES.SPECIAL && reward == null);
        compare.Object.SetActive(isOther);
        btnStates.SetState(type == LEADERBOARD_TYPES.RICHY && isOther ? BTN_STATES.STORE : BTN_STATES.NONE);
        // Has to follow the SetState above, as it replaces NONE. For somebody who is not a buddy
        // it returns early and NONE stays.
        if (type == LEADERBOARD_TYPES.FRIENDLY) UpdateBuddyBtnStatus();
    }

    protected override Part[] Build()
    {
        var store = Key(Plates.Orange, Icons.Cart, "MoreChips", () => StoreMenu.OpenStore(STORE_PATHS.LEADERBOARD));
        var join = Key(Plates.Green, Icons.Play, "Join", OnJoinGameBtnClicked);
        challenge = Key(Plates.Blue, Icons.SwordCross, "Challenge", OnChallengeBtnClicked);
        btnStates = new(default, store, join, challenge);
        prize = Row(prizeIcon = New<Image>("Prize").Sized(36, 36), prizeAmount = Title("", 24))
            .Gaps(8, new Padding(12, 6, 16, 6)).On(Plates.Tab);
        giftBox = Button(Plates.Quiet, "GiftBox", Panel(Things.GiftBox).Share(0.72f)).Sized(SmallestControl, SmallestControl)
            .OnClick(LeaderBoardComponent.OpenSpecialRules).Hinted(T("LEADERBOARD.HINT.GIFTBOX"));
        compare = Key(Plates.Quiet, Icons.ChartBar, "Compare", CompareBtnClicked);
        line.Object.Adopt(Row(prize).Centered(), Row(giftBox, store, join, challenge, compare).Gaps(10).Centered());
        return [line.Gaps(10)];
    }

    protected override void OnEnable()
    {
        Listen(ServerChannels.OnBuddyVariablesUpdate, e =>
        {
            // The channel reports other buddies too, so the id decides whether this row is meant.
            if (e.IsInGameTableUpdated && e.Buddy.DbId() == dbId) UpdateBuddyBtnStatus();
        });
        Listen(ServerChannels.OnBuddyOnlineStateChanged, e =>
        {
            if (e.Buddy.DbId() == dbId) UpdateBuddyBtnStatus();
        });
    }

    static Button Key(Plate plate, Icons icon, string name, Action action) =>
        Button(plate, icon).Sized(SmallestControl, SmallestControl).Named(name).OnClick(action)
            .Hinted(T($"LEADERBOARD.HINT.{name.ToUpperInvariant()}"));

    void ShowPrize(ProductItem? reward)
    {
        prize.Object.SetActive(reward != null);
        if (reward == null) return;
        prizeIcon.Sprite = UICommonSprites.GetProductSprite(reward.ProductType) ?? Things.GiftBox;
        (prizeAmount.Words, prizeAmount.Tint) = (reward.ValueInThousands(), reward.Color);
    }

    void UpdateBuddyBtnStatus()
    {
        if (Buddy is not { } buddy) return;
        // Offline gives CHALLENGE, online with a game to join gives JOIN_GAME, and online without
        // one gives NONE.
        btnStates.SetState(!buddy.IsOnline ? BTN_STATES.CHALLENGE : buddy.CanJoinGame ? BTN_STATES.JOIN_GAME : BTN_STATES.NONE);
        // While Notifications is null the comparison with true fails, so the button stays usable.
        challenge.Interactable = GameManager.Notifications?.IsPushSendBefore(dbId) != true;
    }

    void CompareBtnClicked() => MenuManager.NavigateTo(Menus.Statistics, new StatisticsMenu.Args(dbId));

    void OnJoinGameBtnClicked()
    {
        // The room is read at the press, so it is the one the buddy is in now, not at loading.
        if (Buddy is { } buddy) new JoinFriendGameRequest(buddy.GameRoomId).Send();
    }

    void OnChallengeBtnClicked()
    {
        // Disabled before sending, so that a second press can't send another push.
        challenge.Interactable = false;
        new SendPushNotificatonRequest(SendPushNotificatonRequest.CAUSES.CHALLENGE_SEND, dbId).Send();
    }
}
