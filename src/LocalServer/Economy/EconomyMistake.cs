using System.Text.Json;

namespace Tarvo.LocalServer.Economy;

/// <summary>Numbers with which nobody could play.</summary>
/// <param name="what">Goes on from the name of the value: "needs a prize".</param>
/// <param name="path">From the section to the value, such as ".prizes[0]"; none while the value is read.</param>
sealed class EconomyMistake(string what, string? path = null) : JsonException(what, path == null ? null : $"${path}", null, null);
