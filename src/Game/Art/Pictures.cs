using Tarvo.Game.Art.Drawings;
using Folder = System.Collections.Generic.IEnumerable<(string Name, Tarvo.Engine.Drawing.VectorSprite Sprite)>;

namespace Tarvo.Game.Art;

/// <summary>
/// The catalogue: every picture that can be asked for by name. Names come from the server and from other players,
/// so they are only looked up. A folder is filled when it is first asked for, and a picture is drawn when it is first seen.
/// </summary>
public static class Pictures
{
    const string ResourceMark = "RESOURCE_";

    /// <summary>Emoji are named without a folder and without the mark.</summary>
    const string EmojiFolder = "Emoji";

    public static readonly VectorSprite Unknown = Sketch.Thing(Tools.Frame);

    static readonly Dictionary<string, Lazy<Dictionary<string, VectorSprite>>> folders = new()
    {
        ["Avatars"] = Filled(() =>
        [
            .. Numbered("a", Portraits.Avatars), .. Numbered("bot", Portraits.Computers),
            ("Default", Portraits.Default), ("ProfileSearching", Portraits.Searching), ("EmptySeat", Portraits.EmptySeat),
        ]),
        ["Badges"] = Filled(() => Numbered("", [.. Crests.Badges, Awards.Medal(1), Awards.Medal(2), Awards.Medal(3)])),
        ["CardPacks"] = Filled(() => PackArt.All.Select(pack => (pack.Key, pack.Value.Preview))),
        [EmojiFolder] = Filled(() =>
        [
            .. Named(EmojiArt.Still),
            .. EmojiArt.Animated.Select(emoji => (emoji.Key, emoji.Value.At(emoji.Value.Seconds / 2))),
        ]),
        ["Flags"] = Filled(() => Named(FlagArt.ByCountry)),
        ["Games"] = Filled(() =>
        [
            .. Enum.GetValues<GAME_TYPES>().Select(game => ($"{game}", GameArt.Of(game))),
            .. Enum.GetValues<MiniGameTypes>().Where(game => game != MiniGameTypes.NONE).Select(game => ($"{game}", GameArt.Of(game))),
            ("Knockout", GameArt.Knockout), ("FortuneWheel", GameArt.FortuneWheel),
        ]),
        ["Gifts"] = Filled(() =>
        [
            .. Named(GiftArt.Still),
            .. GiftArt.Animated.Select(gift => (gift.Key + GiftArt.AnimatedMark, gift.Value.Icon)),
            .. GiftArt.Animated.Select(gift => ($"{gift.Key}{GiftArt.AnimatedMark}_icon", gift.Value.Icon)),
        ]),
        ["Horoscopes"] = Filled(() => Numbered("", Crests.Horoscopes)),
        ["Kits"] = Filled(() => Named(ShirtArt.ByClub)),
        ["Store"] = Filled(() =>
        [
            .. Numbered("chips", Treasures.ChipHeaps), .. Numbered("money", Treasures.GemHeaps),
            .. Numbered("spins", [Treasures.Of(PRODUCT_TYPES.IAP_FORTUNE_WHEEL), Sketch.Thing(Goods.Wheels)]),
            .. Numbered("exclusive",
                new[] { Hues.Red, Hues.Blue, Hues.Purple }.Select(paper => Sketch.Thing(pen => Goods.Bundle(pen, paper)))),
        ]),
        ["Team"] = Filled(() => [.. Numbered("Logo", Crests.TeamLogos), ("DefaultTeamEventCupIcon", Awards.TeamCup)]),
        ["Things"] = Filled(() => Named(Things.ByName)),
    };

    /// <summary>The picture at an address like "RESOURCE_Gifts/tea", whatever stands before it, or of an emoji's bundle name.</summary>
    public static VectorSprite? Find(string? address)
    {
        var (folder, name) = Split(address);
        if (folder == EmojiFolder && EmojiArt.Stickers.TryGetValue(name, out var sticker)) return sticker();
        return folders.GetValueOrDefault(folder)?.Value.GetValueOrDefault(name);
    }

    /// <summary>The same, with a neutral picture for an unknown name: a neutral person where a person was asked for.</summary>
    public static VectorSprite Get(string? address) => Find(address) ?? (Split(address).Folder == "Avatars" ? Portraits.Default : Unknown);

    /// <summary>The moving picture at an address, if it is one. <see cref="Find"/> gives a still for it.</summary>
    public static Flipbook? FindAnimation(string? address) => Split(address) switch
    {
        (EmojiFolder, var name) => EmojiArt.Animated.GetValueOrDefault(name),
        ("Gifts", var name) when name.EndsWith(GiftArt.AnimatedMark, StringComparison.Ordinal) =>
            GiftArt.Animated.GetValueOrDefault(name[..^GiftArt.AnimatedMark.Length]).Animation,
        _ => null,
    };

    /// <summary>The addresses of all pictures in a folder.</summary>
    public static IEnumerable<string> In(string folder) => folders[folder].Value.Keys
        .Concat(folder == EmojiFolder ? EmojiArt.Stickers.Keys : []).Select(name => $"{ResourceMark}{folder}/{name}");

    static (string Folder, string Name) Split(string? address)
    {
        if (address?.LastIndexOf(ResourceMark, StringComparison.Ordinal) is not (>= 0 and var mark)) return (EmojiFolder, address ?? "");
        return address[(mark + ResourceMark.Length)..].Split('/', 2) is [var folder, var name] ? (folder, name) : ("", "");
    }

    static Lazy<Dictionary<string, VectorSprite>> Filled(Func<Folder> content) => new(() => content().ToDictionary());

    static Folder Numbered(string prefix, IEnumerable<VectorSprite> sprites) =>
        sprites.Select((sprite, index) => ($"{prefix}{index + 1}", sprite));

    static Folder Named(IReadOnlyDictionary<string, VectorSprite> sprites) => sprites.Select(it => (it.Key, it.Value));
}
