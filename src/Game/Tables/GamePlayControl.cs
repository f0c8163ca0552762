using System.Reflection;
using Tarvo.Game.Lobby;
using Tarvo.Game.Tables.Input;
using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Seats;
using Tarvo.Game.Tutorials;
using Tarvo.Game.Tutorials.Lessons;

namespace Tarvo.Game.Tables;

/// <summary>Makes a class the game of a type. Its one constructor takes its kind of element set and the card pool.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class GameTypeAttribute(GAME_TYPES type) : Attribute
{
    public GAME_TYPES Type => type;
}

/// <summary>The table: it holds one game at a time, the things that the game is played with, and the pool of cards and tiles.</summary>
public sealed class GamePlayControl : View, IChallengeable
{
    const int InitialCards = 52;

    public static readonly Channel<GAME_TYPES> OnGameTypeChanged = new("internal-gametypechanged");

    static readonly EngineLocal<List<GamePlayControl>> all = new(() => []);

    static readonly Dictionary<GAME_TYPES, Type> games = typeof(GamePlayControl).Assembly.GetTypes()
        .Where(type => type.IsDefined(typeof(GameTypeAttribute)))
        .ToDictionary(type => type.GetCustomAttribute<GameTypeAttribute>()!.Type);

    readonly Dictionary<Type, GameInspectorElements> containers = [];
    ObjectPool? cardPool;
    bool isGameEnabled;

    public GamePlayControl() => all.Value.Add(this);

    /// <summary>The seats of whichever game is loaded were given their players.</summary>
    public event Action? OnPlayersUpdate;

    public TurnBasedGame? Game { get; private set; }

    /// <summary>The lesson that speaks for the server at this table, if one does.</summary>
    public GameTutorial? CurrentTutorial { get; private set; }

    /// <summary>The family of the game that was loaded last.</summary>
    public MAIN_GAME_TYPES MainGameType { get; private set; }
    public GameInspectorElements? InspectorElements { get; private set; }
    public GameInputControl? GameInputControl => InspectorElements?.GameInputControl;

    /// <summary>All seats of the table, also those that this game doesn't use.</summary>
    public IReadOnlyList<PlayerActor> Players => InspectorElements?.AllPlayers ?? [];

    /// <summary>Runs whatever a game does later. All of it stops when the cards are cleared.</summary>
    public ExternalCoroutine GameRoutines { get; } = new();

    IEnumerable<PlayerBase> IChallengeable.PlayerBases => Game?.Players ?? [];

    internal static GamePlayControl? Current => all.Value is [.., var newest] ? newest : null;

    public static bool CanLoad(GAME_TYPES gameType) => games.ContainsKey(gameType);

    public static MAIN_GAME_TYPES GetMainTypeByGame(GAME_TYPES type) =>
        Enum.IsDefined(type) ? type.Family() : throw new ArgumentOutOfRangeException(nameof(type), type, "There is no such game");

    /// <summary>Ends the present game and sets up another. The game status must be right by now: the game keeps what it finds.</summary>
    public void LoadGame(GAME_TYPES gameType)
    {
        CloseGame();
        MainGameType = GetMainTypeByGame(gameType);
        Load(games.GetValueOrDefault(gameType)
            ?? throw new ArgumentOutOfRangeException(nameof(gameType), gameType, "No table plays this game"));
    }

    /// <summary>Loads a game that no type stands for.</summary>
    public void LoadGame<TGame>() where TGame : TurnBasedGame
    {
        CloseGame();
        Load(typeof(TGame));
    }

    public void CloseGame()
    {
        CurrentTutorial?.CloseTutorial();
        if (isGameEnabled) Game!.Disable();
        (Game, CurrentTutorial, isGameEnabled) = (null, null, false);
    }

    protected override Part[] Build() => [GameRoutines, new ChallengeSendController(this)];

    protected override void OnEnable() => EnableGame();

    protected override void OnDisable()
    {
        if (!Engine.IsQuitting) CloseGame();
    }

    protected override void OnDestroy() => all.Value.Remove(this);

    void Load(Type gameClass)
    {
        var constructor = gameClass.GetConstructors().Single();
        cardPool ??= new(() => Engine.Create("Card", Object).Add<CardActor>().Object, InitialCards, InitialCards, willGrow: true);
        cardPool.ResetObjects();
        ShowElements(constructor.GetParameters()[0].ParameterType);
        Game = (TurnBasedGame)constructor.Invoke([InspectorElements, cardPool]);
        MainGameType = Game.MainGameType;
        Game.OnPlayersUpdate += () => OnPlayersUpdate?.Invoke();
        if (Object.ActiveInHierarchy) EnableGame();
        OnGameTypeChanged.Execute(Game.GameMode);
    }

    void ShowElements(Type kind)
    {
        var takesInput = GameInputControl?.Enabled ?? true;
        if (!containers.TryGetValue(kind, out var elements))
        {
            elements = containers[kind] = ((GameInspectorElements)Activator.CreateInstance(kind)!).Fill();
            elements.Object.SetParent(Object);
        }
        InspectorElements = elements;
        elements.GameInputControl.Enabled = takesInput;
        foreach (var container in containers.Values) container.Object.SetActive(container == elements);
    }

    void EnableGame()
    {
        if (Game == null || isGameEnabled) return;
        isGameEnabled = true;
        Game.Enable();
        if (GameManager.IsInLesson) StartLesson(Game.GameMode);
    }

    void StartLesson(GAME_TYPES game)
    {
        CurrentTutorial = TableLessons.For(game) ?? throw new NotSupportedException($"There is no lesson for {game}");
        MoveRouter.Instance.MoveTaker = CurrentTutorial.Send;
        TutorialController.LoadTutorial(CurrentTutorial, force: true);
    }
}
