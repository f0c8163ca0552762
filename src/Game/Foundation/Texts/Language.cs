namespace Tarvo.Game.Foundation.Texts;

/// <param name="Code">The English name in lower case: "turkish".</param>
/// <param name="Name">The name in the language itself.</param>
public sealed record Language(string Code, string Name, int Version = 0);
