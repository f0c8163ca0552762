using System.Text.Json;

namespace Tarvo.LocalServer;

/// <summary>The files with what the server says, by language.</summary>
static class TextFile
{
    public static Dictionary<string, T> Read<T>(string name)
    {
        using var file = new StreamReader(typeof(TextFile).Assembly.GetManifestResourceStream(name)!);
        return JsonSerializer.Deserialize<Dictionary<string, T>>(RuleNumbers.FillIn(file.ReadToEnd()), JsonSerializerOptions.Web)!;
    }
}
