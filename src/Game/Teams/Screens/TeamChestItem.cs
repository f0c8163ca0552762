using Tarvo.Game.Rewards;

namespace Tarvo.Game.Teams.Screens;

/// <summary>A chest on the team's bar, with what it holds.</summary>
/// <param name="claim">Takes the chest's id, and says whether the claim went out.</param>
sealed class TeamChestItem(Func<int, bool> claim) : BaseTarvoMonoBehaviour
{
    const float Width = 230;

    enum TeamChestState { CLAIMABLE, CLAIMED, LOCKED }

    readonly Image chestIcon = Panel(ChestArt.Closed(0));
    readonly Label neededEventItemsTxt = Title("", 28);
    readonly ProductStrip rewards = ProductRow(size: 76);
    StateBy<TeamChestState> looks = null!;
    Button claimBtn = null!;
    int chestId;

    /// <param name="place">On the bar, from 0 to 1.</param>
    public void SetChestItem(TeamEventChestReward chestReward, int currentEventItemCount, float place)
    {
        chestId = chestReward.Id;
        Object.Name = $"Chest{chestId}";
        (Rect.AnchorMin, Rect.AnchorMax, Rect.Pivot) = (new(place, 0), new(place, 1), new(0.5f));
        (Rect.SizeDelta, Rect.Position) = (new(Width, 0), Vector2.Zero);
        looks.State = Account.TeamConfig.UserTeamEventChestClaimedIds.Contains(chestId) ? TeamChestState.CLAIMED
            : currentEventItemCount < chestReward.TeamEventItemToCollect ? TeamChestState.LOCKED : TeamChestState.CLAIMABLE;
        chestIcon.Sprite = UICommonSprites.GetChestSprite(chestId - 1, isLocked: looks.State != TeamChestState.CLAIMED);
        neededEventItemsTxt.Text = $"{chestReward.TeamEventItemToCollect}";
        claimBtn.Interactable = true;
        rewards.Show(chestReward.Rewards);
    }

    protected override Part[] Build()
    {
        this.Fill();
        claimBtn = Button(Plates.Green, T("TEAM_CHEST.CLAIM"), 26).AtCenter(0, 0, 180, 64);
        claimBtn.Clicked += () => claimBtn.Interactable = !claim(chestId);
        var rays = Panel(Splendor.Rays).AtCenter(0, 0, 170, 170);
        var checkmark = Icon(Icons.CheckCircle, Palette.Gain).AtCenter(0, 0, 52, 52);
        var needed = TeamCupIcon.Before(neededEventItemsTxt).Centered().Fill();
        looks = new()
        {
            { TeamChestState.CLAIMABLE, claimBtn },
            { TeamChestState.CLAIMED, checkmark, rays },
            { TeamChestState.LOCKED, needed },
        };
        var footer = Group(claimBtn, checkmark, needed).Sized(Width, 64);
        return [Column(Group(rays, chestIcon.Fill()).Sized(120, 120), rewards, footer).Gaps(6).Centered().Fill()];
    }
}
