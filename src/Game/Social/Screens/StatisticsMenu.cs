/*
 * Shows the player's statistics and keeps them current, with a second player's beside them when
 * one is chosen. Open and GetComparison set otherDbId and send a request; the answer arrives at
 * OnProfileComparison, and SetProfile spreads it over the cards and heads. The pair in shown is
 * kept for redrawing without the server and is null while a newly chosen comparison is loading.
 * The player's own profile on both sides means that nobody is compared.
 */
using Tarvo.Game.Store;

namespace Tarvo.Game.Social.Screens;

/// <summary>The player's statistics, alone or beside another player's.</summary>
[Menu(Menus.Statistics)]
public sealed partial class StatisticsMenu : BaseOfMenu
{
    enum PROFILE_STATE { TAP_TO_CHOOSE, PROFILE, LINK_ACCOUNT }

    /// <summary>With whom the player compares, or last did.</summary>
    int otherDbId;
    (SetUserProfileViewModel My, SetUserProfileViewModel Other)? shown;

    protected override void OnAfterShow(object? param)
    {
        Listen(SocialChannels.OnProfileComparison, OnProfileComparison);
        this.ListenToVariables(Redraw, UserVariableNames.LINKED_ACCOUNTS, UserVariableNames.ADD_BUDDY_FINISH_TIME);
        this.ListenToChips(dbId =>
        {
            if (dbId == otherDbId || dbId == Account.DbId) AskAgain();
        });
        AskRegularly(AskAgain);
        // Without an argument the menu returns to the last compared player; 0 means that there was
        // none, and then Args are required.
        Open(param == null && otherDbId != 0 ? new Args(otherDbId) : Expect<Args>(param));
    }

    protected override void OnShowAgain(object? param)
    {
        if (param is Args args) Open(args);
    }

    void Open(Args args)
    {
        otherDbId = args.DbId;
        // An own profile that is handed over needs no request. As both sides are the same,
        // other.IsItMe holds and the cards show one value.
        if (args.Profile is { IsItMe: true } own) SetProfile(own, own);
        else GetComparison(args.DbId);
    }

    void AskAgain()
    {
        // Refreshes behind the visible content, without the loading view. While shown is null
        // there is nothing to refresh.
        if (shown != null) new GetProfileComparisonRequest(otherDbId).Send();
    }

    /// <summary>
    /// The id is set before sending because OnProfileComparison checks answers against it. Clearing
    /// shown keeps Redraw from bringing back the previous player during loading.
    /// </summary>
    void GetComparison(int dbId)
    {
        (otherDbId, shown) = (dbId, null);
        status.ShowLoading();
        new GetProfileComparisonRequest(dbId).Send();
    }

    void OnProfileComparison(GetProfileComparisonResponse answer)
    {
        // An open profile above asks for its own player. The answer about one who doesn't exist may have no id.
        if (answer.Other.DbId != 0 && answer.Other.DbId != otherDbId) return;
        if (answer.Other.Exists) SetProfile(answer.My, answer.Other);
        else status.ShowEmpty();
    }

    void Redraw()
    {
        // SetProfile reads Account.CanAddBuddy anew, so the kept profiles suffice when a user
        // variable changes.
        if (shown is var (my, other)) SetProfile(my, other);
    }

    void SetProfile(SetUserProfileViewModel my, SetUserProfileViewModel other)
    {
        shown = (my, other);
        status.ShowContent();
        foreach (var item in statisticItems) item.UpdateField(my, other);
        myProfile.Show(my);
        otherUserHeaderBtn.Enabled = Account.CanAddBuddy;
        otherUserDropDown.Object.SetActive(Account.CanAddBuddy);
        otherProfileUIUpdater.SetState(
            !other.IsItMe ? PROFILE_STATE.PROFILE : Account.CanAddBuddy ? PROFILE_STATE.TAP_TO_CHOOSE : PROFILE_STATE.LINK_ACCOUNT);
        profileBuddyOperations.Object.SetActive(!other.IsItMe);
        // Alone, an invitation takes the place of the other profile, so otherProfile may keep its
        // old content unseen.
        if (other.IsItMe) return;
        profileBuddyOperations.OnActivate(other, STORE_PATHS.ADD_BUDDY_IN_STATISTICS);
        otherProfile.Show(other);
    }
}
