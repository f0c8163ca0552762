using Tarvo.Game.Tables.Placements;

namespace Tarvo.Game.Tables.Seats;

// Where this seat's cards fly. The table's layout sets what isn't simply the photo.
partial class PlayerActor
{
    /// <summary>How large a card is where it leaves or reaches its player.</summary>
    const float CardScaleAtSeat = 0.4f;

    /// <summary>Above the photo, for the pot.</summary>
    UIRect[] rewardPlacements = [];
    int rewardPlacementIndex;

    /// <summary>Where shares of the pot stand. Each time it is asked it names the next place, and after the last the first again.</summary>
    public UIRect CurrentRewardPlacement => rewardPlacements[rewardPlacementIndex++ % rewardPlacements.Length];

    /// <summary>Where the cards that the seat plays start, and where the cards that it gets end.</summary>
    public IGamePlacement PlayCardPlacement => field ??= new GamePlacement(PhotoRect, CardScaleAtSeat);

    /// <summary>Where the cards come from when this seat deals.</summary>
    public IGamePlacement DistributingPlacement => PlayCardPlacement;

    /// <summary>Where its card lies in a trick.</summary>
    public IGamePlacement GroundPlacement { get => field ?? PlayCardPlacement; set; }

    /// <summary>The middle of its hand, when that lies open.</summary>
    public IGamePlacement OpenHandPlacement { get => field ?? PlayCardPlacement; set; }

    public void ResetRewardPlacement() => rewardPlacementIndex = 0;
}
