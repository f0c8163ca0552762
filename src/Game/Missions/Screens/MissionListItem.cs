/*
 * Shows one mission in a row that the list may hand to another mission later. UpdateItem takes the
 * mission and sets picture, text, badge, progress and rewards anew. UpdateProgress chooses the
 * button and lets the bar run from shownProgress to the real progress, so a refresh goes on from
 * where the bar stands. The buttons lead on to GoToMission, the prize popover or the claim menu.
 */
using Tarvo.Game.Rewards;
using Tarvo.Game.Rewards.Screens;

namespace Tarvo.Game.Missions.Screens;

/// <summary>A mission: what to do, how far the player has come, what it pays, and the button for the next step.</summary>
public sealed partial class MissionListItem : BaseTarvoMonoBehaviour
{
    const int MostRewardsInLine = 2;
    const double FillSeconds = 0.887;

    Mission? mission;
    double shownProgress;

    public void UpdateItem(Mission shown)
    {
        // Another mission must not inherit the bar or the open popover of the one before.
        if (mission != shown)
        {
            shownProgress = 0;
            prizePopover.Hide();
        }
        // Set before UpdateProgress, because ShowProgress reads the target from this field.
        mission = shown;
        Object.Name = $"{shown.Type}";
        missionIcon.Sprite = MissionPictures.Of(shown);
        descriptionText.Words = Words.From(() => shown.Description);
        newBadge.Object.SetActive(shown.IsNew);
        UpdateProgress(shown);
        SetRewards(shown.Rewards);
    }

    protected override void OnDisable()
    {
        // The bar fills from 0 again when the row comes back.
        Tween.KillAll(this);
        shownProgress = 0;
    }

    /// <summary>
    /// The order matters: a claimed mission is usually completed too, so it is tested first, and a
    /// completed video mission must offer its reward instead of another video.
    /// </summary>
    static Face FaceOf(Mission mission) => mission switch
    {
        { RewardForClaim.IsClaimed: true } => Face.RewardCollected,
        { IsCompleted: true } => Face.Completed,
        { Type: MissionType.WatchRewardedVideo, Place: null } => Face.Rewarded,
        _ => Face.Go,
    };

    void UpdateProgress(Mission shown)
    {
        buttonStates.SetState(FaceOf(shown));
        goBtn.Interactable = shown.CanGo;
        // The reward comes a moment after the progress.
        collectBtn.Interactable = shown.IsClaimable;
        ground.Sprite = shown.IsClaimable ? Plates.BestRow : shown.IsCompleted ? Plates.Row : Plates.Tile.Top;
        progressBar.Object.SetActive(!shown.IsCompleted);
        // Stops the earlier run, or two would write shownProgress at once.
        Tween.KillAll(this);
        if (shown.IsCompleted) return;
        ShowProgress(shownProgress);
        Tween.To(() => shownProgress, ShowProgress, shown.Progress, FillSeconds).Ease(Ease.OutCubic).For(this);
    }

    void ShowProgress(double progress)
    {
        shownProgress = progress;
        // 5 of 20 fills a quarter. Completed missions don't get here, so a target of 0 with no
        // progress isn't divided by.
        progressBar.Value = (float)(progress / mission!.Target);
        progressBar.Caption = $"{StringUtils.ToDotNumber((long)progress)}/{StringUtils.ToDotNumber(mission.Target)}";
    }

    void SetRewards(ProductItem[] rewards)
    {
        // Two rewards stand in the line, three go into the popover. The unused strip is emptied,
        // as the row may have shown another mission.
        var isInLine = rewards.Length <= MostRewardsInLine;
        prizeBtn.Object.SetActive(!isInLine);
        lineRewards.Show(isInLine ? rewards : [], Splendor.PictureOf);
        multipleRewards.Show(isInLine ? [] : rewards, Splendor.PictureOf);
    }

    void OnPrizeButtonClick()
    {
        AutoLbClose(true);
        prizePopover.Toggle();
    }

    void OnGoButtonClick()
    {
        AutoLbClose(true);
        mission!.GoToMission();
    }

    void OnCollectButtonClick()
    {
        // Checked again at the press, since the reward may have been claimed after the row was
        // drawn.
        if (mission is not { IsClaimable: true, RewardForClaim: { } reward }) return;
        AutoLbClose(true);
        MenuManager.NavigateTo(Menus.RewardClaim, new RewardClaimMenu.Args(reward));
        new MissionNotificationsUpdatedRequest().Send();
        UpdateProgress(mission);
    }
}
