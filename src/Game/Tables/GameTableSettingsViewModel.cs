namespace Tarvo.Game.Tables;

/// <summary>The server's settings for all tables.</summary>
public sealed class GameTableSettingsViewModel(SFSObject o)
{
    public readonly bool OnlyGameWinnerWinsPot = o.Bool("onlyGameWinnerWinsPot", false);
    public readonly bool IsChangeRoomActive = o.Bool("changeRoomActive", true);

    /// <summary>Turns that a player may miss before losing the seat.</summary>
    public readonly int MaxSlackAllowed = o.Int("maxSlackAllowed", 3);
    public readonly bool ExcludeFriend = o.Bool("excludeFriend", false);
    public readonly bool IsLeaveRoomButtonActive = o.Bool("isLeaveRoomButtonActive", false);
    public readonly BatakTableSettings BatakTableSettings = new(o.Object("batak", new()));
    public readonly PistiTableSettings PistiTableSettings = new(o.Object("pisti", new()));
    public readonly OkeyTableSettings OkeyTableSettings = new(o.Object("okey", new()));

    /// <summary>Whether guests may write and speak at the tables.</summary>
    public readonly bool GuestUsePublicChat = o.Bool("guestUsePublicChat", true);
}

/// <summary>Times in milliseconds.</summary>
public abstract class BaseTableSettingsByGame(SFSObject o)
{
    public readonly int TurnTimeInterval = o.Int("turnTimeInterval", 10_000);
    public readonly int StartRoundDelayTime = o.Int("startRoundDelayTime", 5000);
}

public sealed class BatakTableSettings(SFSObject o) : BaseTableSettingsByGame(o)
{
    public readonly int DigInDelayTime = o.Int("digInDelayTime", 2000);
    public readonly int SwapCardAnimTime = o.Int("swapCardDelayTime", 10_000);
}

public sealed class PistiTableSettings(SFSObject o) : BaseTableSettingsByGame(o);

public sealed class OkeyTableSettings(SFSObject o) : BaseTableSettingsByGame(o);
