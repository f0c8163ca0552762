using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Tarvo.LocalServer.Economy;

static partial class JsonLines
{
    /// <summary>The line, from 1, of the value with a path such as "Chests.prizes[0]"; without one, of what would be around it.</summary>
    public static int Find(string text, string path)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        var json = new Utf8JsonReader(bytes, new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip });
        json.Read();
        var start = json.TokenStartIndex;
        foreach (var step in Steps().EnumerateMatches(path))
        {
            if (!Enter(ref json, path.Substring(step.Index, step.Length))) break;
            start = json.TokenStartIndex;
        }
        return 1 + bytes.AsSpan(0, (int)start).Count((byte)'\n');
    }

    /// <summary>Goes on to the value with this key or index.</summary>
    static bool Enter(ref Utf8JsonReader json, string step)
    {
        for (var index = 0; json.Read() && json.TokenType is not (JsonTokenType.EndObject or JsonTokenType.EndArray); index++)
        {
            var name = $"{index}";
            if (json.TokenType == JsonTokenType.PropertyName)
            {
                name = json.GetString();
                json.Read();
            }
            if (name == step) return true;
            json.Skip();
        }
        return false;
    }

    [GeneratedRegex(@"[^.\[\]']+")]
    private static partial Regex Steps();
}
