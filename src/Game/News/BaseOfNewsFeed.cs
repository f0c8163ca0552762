using Tarvo.Game.Rewards;
using Tarvo.Game.Rewards.Screens;
using Tarvo.Game.Shell.Links;

namespace Tarvo.Game.News;

/// <summary>A view of one item, with the button that hands out its reward or follows its link.</summary>
public abstract class BaseOfNewsFeed(NewsFeedViewModel newsFeed) : BaseTarvoMonoBehaviour
{
    Button? button;
    Label? date;

    public NewsFeedViewModel NewsFeed => newsFeed;

    /// <summary>Heard while the view is shown.</summary>
    public AudioManager.Sound? AudioSource { get; init; }

    /// <summary>Where the button leads.</summary>
    protected virtual SFSObject? Link => newsFeed.Action;

    /// <summary>What the server is told about the press.</summary>
    protected virtual SFSObject? ActionClickDetail => null;

    /// <summary>None once it is claimed.</summary>
    BaseOfRewardResponse? Reward => Account.ClaimableRewards.FirstOrDefault(reward => reward.Id == newsFeed.RewardId && !reward.IsClaimed);

    /// <summary>None for an item that has nothing to offer.</summary>
    protected Button? ActionBtn(float size) => Link == null && !newsFeed.HasReward ? null
        : button = Button(Plates.Green, Caption(newsFeed.HasReward ? "REWARD_CLAIM.COLLECT_BTN" : "SOCIALIZING.GO"), size)
            .Named("NewsAction").AtLeast(280, 2.5f * size).OnClick(OnActionBtnClicked);

    /// <summary>The server's words for the button, or ours.</summary>
    protected Words Caption(string usualKey) => string.IsNullOrEmpty(newsFeed.ActionText) ? T(usualKey) : newsFeed.ActionText;

    /// <summary>When the item came.</summary>
    protected Label DateNote(float size) =>
        date = Note(Words.From(() => DateUtils.ToStringDateOrHHMM(newsFeed.Date, GameManager.UtcNow)), size);

    protected override void OnEnable()
    {
        // The same words name the day from midnight on.
        this.StartEvery(Wait.Seconds(60), () => date?.Words = date.Words);
        if (newsFeed.HasReward && Reward == null) ShowClaimed();
        if (AudioSource is not { } sound) return;
        AudioManager.SetAudioSource(sound, play: true);
        EndOnDisable(sound, () => AudioManager.SetAudioSource(sound, play: false));
    }

    protected virtual void OnActionBtnClicked()
    {
        if (newsFeed.HasReward)
        {
            if (RewardClaimMenu.rewardClaimInProgress) return;
            ShowClaimed();
            if (Reward is { } reward) MenuManager.NavigateTo(Menus.RewardClaim, new RewardClaimMenu.Args(reward));
        }
        else if (Link is { } link) SFSActions.Execute(link);
        new NewsFeedClickedRequest(newsFeed, ActionClickDetail).Send();
    }

    void ShowClaimed()
    {
        if (button == null) return;
        (button.Interactable, button.Words) = (false, T("REWARD_CLAIM.COLLECTED_BTN"));
    }
}
