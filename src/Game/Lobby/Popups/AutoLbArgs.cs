using Tarvo.Game.Lobby.GameTiles;

namespace Tarvo.Game.Lobby.Popups;

/// <summary>What a screen hands to <see cref="AutoLBManager"/>. A mini-game has nothing but the first three.</summary>
/// <param name="AddPlace">Where the screen's interstitial is counted.</param>
/// <param name="CurrentMenu">The screen itself: pop-ups only open while it is on top.</param>
public sealed record AutoLbArgs(IReadOnlyCollection<AUTO_LB> AllowedLbs, AD_PLACES AddPlace, Menus CurrentMenu)
{
    public IChallengeView? ChallengeView { get; init; }

    /// <summary>Starts the most urgent of the screen's tutorials, and tells whether there was one.</summary>
    public Func<bool>? LoadTutorial { get; init; }

    public MainMenuKnockoutBtn? KnockoutBtn { get; init; }

    /// <summary>Announces a new tournament.</summary>
    public BaseOfPopover? KnockoutAnim { get; init; }
}

/// <summary>Where a screen shows the challenges that the player receives.</summary>
public interface IChallengeView
{
    /// <summary>There may be a challenge to show now.</summary>
    event Action? OnChallengeUpdated;

    /// <summary>A challenge waits for its answer, which a pop-up would cover until its time is over.</summary>
    bool IsShowing { get; }

    /// <summary>Shows the next challenge of this kind, and tells whether it did.</summary>
    bool TryToShow(ChallengeType type);

    enum ChallengeType { Private, Public }
}
