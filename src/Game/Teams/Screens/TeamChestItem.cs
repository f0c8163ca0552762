using Tarvo.Game.Rewards;

namespace Tarvo.Game.Teams.Screens;

/// <summary>A chest on the team's bar, with what it holds.</summary>
/// <param name="claim">Takes the chest's id, and says whether the claim went out.</param>
sealed class TeamChestItem(Func<int, bool> claim) : BaseTarvoMonoBehaviour
{
    public const float Height = 138, PictureSize = 116;

    const float StateWidth = 150;

    enum TeamChestState { CLAIMABLE, CLAIMED, LOCKED }

    readonly Image chestIcon = Panel(ChestArt.Closed(0));
    readonly Label neededEventItemsTxt = Title("", 32);
    readonly ProductStrip rewards = ProductRow(size: 92);
    StateBy<TeamChestState> looks = null!;
    Button claimBtn = null!;
    AnswerWait claiming = null!;
    int chestId;

    public void SetChestItem(TeamEventChestReward chestReward, int currentEventItemCount)
    {
        chestId = chestReward.Id;
        Object.Name = $"Chest{chestId}";
        looks.State = Account.TeamConfig.UserTeamEventChestClaimedIds.Contains(chestId) ? TeamChestState.CLAIMED
            : currentEventItemCount < chestReward.TeamEventItemToCollect ? TeamChestState.LOCKED : TeamChestState.CLAIMABLE;
        chestIcon.Sprite = UICommonSprites.GetChestSprite(chestId - 1, isLocked: looks.State != TeamChestState.CLAIMED);
        neededEventItemsTxt.Text = $"{chestReward.TeamEventItemToCollect}";
        claiming.End();
        rewards.Show(chestReward.Rewards);
    }

    protected override Part[] Build()
    {
        this.Sized(height: Height);
        claimBtn = Button(Plates.Green, T("TEAM_CHEST.CLAIM"), 26).AtCenter(0, 0, StateWidth, 64);
        claiming = Object.Add(new AnswerWait(isOn => claimBtn.Interactable = !isOn));
        claimBtn.Clicked += () =>
        {
            if (claim(chestId)) claiming.Begin();
        };
        var rays = Panel(Splendor.Rays).AtCenter(0, 0, 170, 170);
        var checkmark = Icon(Icons.CheckCircle, Palette.Gain).AtCenter(0, 0, 52, 52);
        var needed = TeamCupIcon.Before(neededEventItemsTxt).Centered().Fill();
        looks = new()
        {
            { TeamChestState.CLAIMABLE, claimBtn },
            { TeamChestState.CLAIMED, checkmark, rays },
            { TeamChestState.LOCKED, needed },
        };
        var state = Group(claimBtn, checkmark, needed).Sized(StateWidth, 64);
        return [Row(Group(rays, chestIcon.Fill()).Sized(PictureSize, PictureSize), rewards, Space(), state).Gaps(10)];
    }
}
