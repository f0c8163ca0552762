using System.Reflection;
using System.Text.RegularExpressions;
using Material.Icons;
using Tarvo.Game.Look;

namespace Tarvo.Game.Gallery;

/// <summary>
/// A page of the gallery. Every class that derives from this is one, under its name without "Page": TableBatakPage is "table-batak".
/// </summary>
public abstract partial class Page : View
{
    static readonly SortedDictionary<string, Type> pages = new(
        typeof(Page).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Page)) && !type.IsAbstract).ToDictionary(NameOf),
        StringComparer.Ordinal);

    public static IReadOnlyCollection<string> Names => pages.Keys;

    /// <summary>Told with the name of the page that something on it leads to, or without one when it leads back.</summary>
    internal event Action<string?>? Left;

    /// <summary>Whether it has a title above it, with room for a way back.</summary>
    internal bool IsSheet { get; private set; }

    /// <summary>Opens a page over the whole of the screen. There is none for an unknown name.</summary>
    public static Page? Open(string name)
    {
        if (!pages.TryGetValue(name, out var type)) return null;
        var screen = GameEngine.Current.Create(name);
        screen.Add<DesignScaler>().TakesHits = false;
        return screen.Add((Page)Activator.CreateInstance(type)!);
    }

    /// <summary>The pages of a shelf, in their order.</summary>
    internal static IEnumerable<(string Name, EntryAttribute Entry)> On(Shelf shelf) =>
        from page in pages
        let entry = EntryOf(page.Value)
        where entry.Shelf == shelf
        orderby entry.Place, entry.Title
        select (page.Key, entry);

    /// <summary>Goes to another page, or back. A page that was opened alone stays, and this is false.</summary>
    protected bool Leave(string? to = null)
    {
        Left?.Invoke(to);
        return Left != null;
    }

    /// <summary>A plain page: its title, and below it what it is about.</summary>
    protected Part[] Sheet(params ReadOnlySpan<Part> parts)
    {
        IsSheet = true;
        return
        [
            Kit.Panel(Grounds.Lobby).Fill(),
            Kit.Title(EntryOf(GetType()).Title, 50).At(120, 60, 1200, 60),
            Kit.Group(parts).At(120, 170, 1680, 850),
        ];
    }

    /// <summary>A page that says nothing about itself is a screen that is still being made.</summary>
    static EntryAttribute EntryOf(Type page) =>
        page.GetCustomAttribute<EntryAttribute>() ?? new(NameOf(page), Shelf.Screens, MaterialIconKind.Hammer);

    static string NameOf(Type page) => Capital().Replace(page.Name[..^nameof(Page).Length], "-$0").ToLowerInvariant();

    [GeneratedRegex("(?<!^)[A-Z]")]
    private static partial Regex Capital();
}
