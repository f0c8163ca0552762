using System.Globalization;
using System.Text;
using Tarvo.Engine.Drawing;

namespace Tarvo.Engine.UI;

/// <summary>A small picture that can stand in a text, as high as its letters.</summary>
/// <param name="Ratio">Its width by its height.</param>
public sealed record SmallPicture(VectorSprite Sprite, float Ratio = 1);

/// <summary>
/// Reads marked-up text: &lt;b&gt;, &lt;i&gt;, &lt;color=#FFC94D&gt; or a common name, &lt;size=30&gt; or &lt;size=120%&gt;,
/// &lt;link="rules"&gt;, each with its end tag, and &lt;sprite name="chip"&gt;. Anything else in angle brackets is text.
/// </summary>
public static class Markup
{
    /// <summary>Keeps tags from being read as such, after each bracket that could open one. It has no width.</summary>
    const char Guard = '\u2060';

    static readonly Dictionary<string, Color> colors = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = Color.White,
        ["black"] = Color.Black,
        ["red"] = new(1, 0, 0),
        ["green"] = new(0, 0.5f, 0),
        ["blue"] = new(0, 0, 1),
        ["yellow"] = new(1, 1, 0),
        ["orange"] = new(1, 0.5f, 0),
        ["purple"] = new(0.5f, 0, 0.5f),
        ["grey"] = new(0.5f, 0.5f, 0.5f),
    };

    /// <summary>Makes a text stand as it is within marked-up text: names, messages, whatever players wrote.</summary>
    public static string Escape(string text) => text.Replace("<", $"<{Guard}");

    /// <summary>A part of the text that can be clicked.</summary>
    internal readonly record struct Link(int Start, int End, string Id);

    internal static List<TextRun> Read(string markup, TextStyle style, Dictionary<string, SmallPicture> pictures, List<Link> links) =>
        new Reader(style, pictures, links).Read(markup);

    static Color? ColorOf(ReadOnlySpan<char> value)
    {
        if (value is not ['#', ..]) return colors.TryGetValue(value.ToString(), out var known) ? known : null;
        return value.Length is 7 or 9 && uint.TryParse(value[1..], NumberStyles.AllowHexSpecifier, null, out _)
            ? Color.Hex(value.ToString())
            : null;
    }

    static float? SizeOf(ReadOnlySpan<char> value, float outer)
    {
        var isShare = value is [.., '%'];
        if (!float.TryParse(value.TrimEnd('%'), NumberStyles.Float, CultureInfo.InvariantCulture, out var size) || !(size > 0)) return null;
        return Math.Min(isShare ? outer * size / 100 : size, 400);
    }

    /// <summary>Takes one text apart. What stands between two tags becomes a run.</summary>
    sealed class Reader(TextStyle style, Dictionary<string, SmallPicture> pictures, List<Link> links)
    {
        readonly List<TextRun> runs = [];
        readonly Stack<(string Name, TextStyle Style)> outer = [];
        readonly StringBuilder text = new();
        (int Start, string Id)? link;
        int length;

        public List<TextRun> Read(string markup)
        {
            for (var at = 0; at < markup.Length;)
            {
                var end = markup[at] == '<' ? markup.IndexOf('>', at) : -1;
                if (end < 0 || !Take(markup.AsSpan(at + 1, end - at - 1)))
                {
                    if (markup[at] != Guard) text.Append(markup[at]);
                    at++;
                }
                else at = end + 1;
            }
            Flush();
            EndLink();
            if (runs.Count == 0) runs.Add(new("", style));
            return runs;
        }

        bool Take(ReadOnlySpan<char> tag)
        {
            if (tag is ['/', .. var closed]) return Close(closed.ToString());
            var equals = tag.IndexOf('=');
            var name = tag[..(equals < 0 ? tag.Length : equals)].Trim().ToString().ToLowerInvariant();
            var value = equals < 0 ? "" : tag[(equals + 1)..].Trim().Trim('"');
            switch (name)
            {
                case "b":
                    return Open(name, style with { Weight = style.Weight == FontWeight.Regular ? FontWeight.Bold : FontWeight.Black });
                case "i": return Open(name, style with { IsItalic = true });
                case "color" when ColorOf(value) is { } color:
                    return Open(name, style with { Color = color with { A = color.A * style.Color.A } });
                case "size" when SizeOf(value, style.Size) is { } size: return Open(name, style with { Size = size });
                case "link":
                    Flush();
                    EndLink();
                    link = (length, value.ToString());
                    return true;
                case "sprite" or "sprite name" when pictures.TryGetValue(value.ToString(), out var picture):
                    Flush();
                    runs.Add(new(picture.Sprite, style, picture.Ratio));
                    length++;
                    return true;
                default: return false;
            }
        }

        bool Open(string name, TextStyle inner)
        {
            Flush();
            outer.Push((name, style));
            style = inner;
            return true;
        }

        bool Close(string name)
        {
            name = name.Trim().ToLowerInvariant();
            if (name == "link" && link != null)
            {
                Flush();
                EndLink();
                return true;
            }
            if (!outer.TryPeek(out var last) || last.Name != name) return false;
            Flush();
            style = outer.Pop().Style;
            return true;
        }

        void Flush()
        {
            if (text.Length == 0) return;
            runs.Add(new(text.ToString(), style));
            length += text.Length;
            text.Clear();
        }

        void EndLink()
        {
            if (link is { } open) links.Add(new(open.Start, length, open.Id));
            link = null;
        }
    }
}
