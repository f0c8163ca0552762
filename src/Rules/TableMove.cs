using Tarvo.Protocol;

namespace Tarvo.Rules;

/// <summary>A request as a client sends it.</summary>
public readonly record struct TableMove(string Command, SFSObject Parameters);

/// <summary>A move that the rules don't allow. The text says why; the game is as it was before.</summary>
public sealed class IllegalMoveException(string message) : Exception(message);
