using Tarvo.Game.Tables.Input;
using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Screens;
using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Tables;

/// <summary>
/// All that lies on the table of one family of games: seats, places, popovers. It fills the screen and outlives the games played on it.
/// </summary>
public abstract class GameInspectorElements(GameInputControl input, CardActor.ConfigByGame cardConfig) : View
{
    /// <summary>Raised when the window has another shape.</summary>
    public event Action? Resized;

    public GameInputControl GameInputControl => input;
    public CardActor.ConfigByGame CardConfig => cardConfig;

    /// <summary>The own seat, then the one to the right, the opposite one and the one to the left.</summary>
    public IReadOnlyList<PlayerActor> AllPlayers { get; protected set; } = [];

    /// <summary>The pictures of the table that depend on the room and the game.</summary>
    public IReadOnlyList<GameHUD.TableArgs> TableArgs { get; protected set; } = [];

    /// <summary>Where cards hang that nothing has claimed: a <see cref="Layer"/>.</summary>
    public SceneObject CardsDefaultParent { get; protected set; } = null!;

    /// <summary>Which of <see cref="AllPlayers"/> a table of this size uses.</summary>
    public static int[] PlayersByCount(int count) => count switch
    {
        2 => [0, 2],
        3 => [0, 1, 3],
        4 => [0, 1, 2, 3],
        _ => throw new ArgumentOutOfRangeException(nameof(count), count, "No table has that many seats"),
    };

    /// <summary>A parent for cards. All layers share the table's plane, so a flying card can change from one to another.</summary>
    protected static SceneObject Layer(string name) => New<OpacityGroup>(name).Fill().Object;

    protected override void OnAttach()
    {
        base.OnAttach();
        Object.Add(input);
    }

    protected override void OnRectChanged() => Resized?.Invoke();
}
