/*
 * Builds the look of a mission's row and keeps the parts that the other half of the class fills
 * in. Build makes them once, and UpdateItem then changes their content for whichever mission the
 * row shows. On the right, four faces share one place, and buttonStates shows the one for the
 * mission's state. Build has to run before UpdateItem, which uses these fields without a null
 * check.
 */
using Tarvo.Game.Rewards;
using Tarvo.Game.Shell.Ads;

namespace Tarvo.Game.Missions.Screens;

partial class MissionListItem
{
    public const float Height = 148;

    const AD_PLACES VideoPlace = AD_PLACES.watch_rewarded_video_mission;

    Image ground = null!, missionIcon = null!;
    Label descriptionText = null!;
    Image newBadge = null!;
    ProgressMeter progressBar = null!;
    ProductStrip lineRewards = null!, multipleRewards = null!;
    BaseOfPopover prizePopover = null!;
    Button prizeBtn = null!, collectBtn = null!;
    CustomButton goBtn = null!;
    UIUpdaterByState buttonStates = null!;

    /// <summary>
    /// In the same order as the parts given to buttonStates in Build; change both together.
    /// </summary>
    enum Face { Go, Rewarded, Completed, RewardCollected }

    protected override Part[] Build()
    {
        // A finished video is reported to the server, which counts the progress.
        var video = new BaseRewardedVideoBtn(VideoPlace)
        {
            Plate = Plates.Blue,
            VideoCompleted = _ => new RewardForAdsRequest(VideoPlace).Send(),
        };
        var go = Button(Plates.Blue, T("PLAIN.GO"), 30).Fill().OnClick(OnGoButtonClick);
        // Stays clickable while disabled, so that GoToMission can tell why the mission leads
        // nowhere.
        goBtn = go.Object.Add(new CustomButton(go, isClickableOnDisable: true));
        buttonStates = new(
            go,
            RewardedUnavailableNotificationBtn.Behind(video).Fill(),
            collectBtn = Button(Plates.Green, T("COLLECT"), 30).Fill().OnClick(OnCollectButtonClick),
            Done(T("REWARD_CLAIM.COLLECTED_BTN")).AtCenter());
        return
        [
            ground = Panel(Plates.Row).Fill(),
            Row(missionIcon = Panel(Things.Target).Sized(108, 108),
                Column(descriptionText = Title("", 30).Wrapped(2), progressBar = ProgressBar().Sized(520, 32)).Gaps(12).Grow(),
                Row(lineRewards = ProductRow(size: 108), Prizes()).Centered().Sized(250),
                buttonStates.Stack().Sized(270, 76)).Gaps(28, new Padding(28, 0, 28, 0)).Fill(),
            newBadge = NewMark().At(14, 14),
        ];
    }

    Button Prizes()
    {
        // Takes the place of the line of rewards when there are too many for it.
        prizePopover = Popover(Side.Left, 520, multipleRewards = ProductRow(size: 108));
        return prizeBtn = Button(Plates.Quiet, "Prizes", Panel(Things.GiftBox).Share(0.8f)).Sized(104, 104)
            .With(prizePopover).OnClick(OnPrizeButtonClick);
    }
}
