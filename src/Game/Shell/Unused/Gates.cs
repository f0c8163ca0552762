using Tarvo.Game.Tables;

namespace Tarvo.Game.Shell.Unused;

/// <summary>The variant of a view that is being compared with others.</summary>
public enum AbTestUiState { A, B, C, D }

/// <summary>Shows the variant that a key of the remote configuration selects; A without one.</summary>
public sealed class AbTestItem(string key, StateBy<AbTestUiState> states, AbTestItem.TimeType timeType = default) : Component
{
    public enum TimeType { Enable, Awake, Manual }

    public string Key { get; set; } = key;

    public void Apply() => states.State = (AbTestUiState)RemoteConfigManager.GetConfig(Key, 0);

    protected override void OnWake()
    {
        if (timeType == TimeType.Awake) Apply();
    }

    protected override void OnEnable()
    {
        if (timeType == TimeType.Enable) Apply();
    }
}

/// <summary>Opens a popover by itself, once on this computer.</summary>
public sealed class AutoShowItem(BaseOfPopover item, string playerPrefsKey) : Component
{
    protected override void OnEnable()
    {
        item.Hide();
        if (PlayerPrefsUtils.GetValue(playerPrefsKey, false)) return;
        PlayerPrefsUtils.SetValue(playerPrefsKey, true);
        item.Show();
    }
}

/// <summary>Shows the first view that suits the family of the game on the table.</summary>
public sealed class UIUpdaterByMainGame(params (Part View, MAIN_GAME_TYPES[] Families)[] states) : Component
{
    readonly UIUpdaterByState views = new(Array.ConvertAll(states, state => state.View));

    protected override void OnEnable()
    {
        if (GameManager.GamePlayControl is not { } table) return;
        if (Array.FindIndex(states, state => state.Families.Contains(table.MainGameType)) is >= 0 and var found) views.State = found;
    }
}

/// <summary>Shows and hides, together with itself, the part that belongs to the game on the table.</summary>
public sealed class UIStateLinker(params (GAME_TYPES GameType, Part Part)[] links) : Component
{
    public void SetActive(bool state)
    {
        foreach (var (gameType, part) in links)
            if (gameType == GameManager.CurrentGame?.GameMode) part.Object?.SetActive(state);
    }

    protected override void OnEnable() => SetActive(true);

    protected override void OnDisable()
    {
        if (!GameManager.IsApplicationQuit) SetActive(false);
    }
}

/// <summary>Shows or hides parts by how the player is playing, each time it is enabled.</summary>
public sealed class SetActiveByGameStatus(params SetActiveByGameStatus.Item[] items) : Component
{
    /// <param name="State">Whether the part is shown, or hidden, when all lists match. An empty list always does.</param>
    public sealed record Item(Part Part, bool State = true)
    {
        public GAME_STATUSES[] Statuses { get; init; } = [];
        public TARVO_APP[] ActiveApps { get; init; } = [];
        public GAME_TYPES[] ActiveGames { get; init; } = [];
    }

    protected override void OnEnable()
    {
        foreach (var item in items) item.Part.Object?.SetActive(Matches(item) == item.State);
    }

    static bool Matches(Item item) =>
        (item.Statuses.Length == 0 || item.Statuses.Contains(GameManager.GameStatus))
        && (item.ActiveApps.Length == 0 || item.ActiveApps.Contains(GameConfigs.Instance.TarvoApp))
        && (item.ActiveGames.Length == 0 || item.ActiveGames.Contains(RoomParser.MyCurrentRoomParser.GameType));
}

/// <summary>Keeps effects running only while one screen is the current one.</summary>
public sealed class ParticleActivaterByMenu(Menus activatedMenu, params Part[] effects) : Component
{
    protected override void OnEnable()
    {
        this.Listen(MenuManager.OnMenuChangeEvent, Apply);
        Apply();
    }

    void Apply()
    {
        foreach (var effect in effects) effect.Object?.SetActive(MenuManager.CurrentMenu == activatedMenu);
    }
}
