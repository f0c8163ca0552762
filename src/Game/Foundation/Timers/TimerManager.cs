namespace Tarvo.Game.Foundation.Timers;

/// <summary>Where the routines of all timers run.</summary>
public sealed class TimerManager : SingletonMonobehaviour<TimerManager>;
