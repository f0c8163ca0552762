namespace Tarvo.Game.Chat;

public sealed class BaseGlobalChatSettingsViewModel(SFSObject o)
{
    public readonly int MinLevel = o.Int("l", 5);

    // Milliseconds.
    public readonly long SendInterval = o.Int("i", 5000);
    public readonly long MegaphoneShowTimeMS = o.Int("m", 3000);
}

/// <param name="isMegaphoneMessage">Costs the player a megaphone.</param>
public sealed class GlobalChatMessageRequest(string message, bool isMegaphoneMessage)
    : AbstractSFSZoneRequest(ServerZoneCmds.SEND_GLOBAL_MESSAGE)
{
    /// <summary>The player is told at once that the announcement is out.</summary>
    public override bool MustArrive => isMegaphoneMessage;

    public override SFSObject Params
    {
        get
        {
            var o = new SFSObject().PutText("m", message);
            return isMegaphoneMessage ? o.PutBool("t", true) : o;
        }
    }
}

/// <summary>Reports a line of the global chat and who wrote it.</summary>
public sealed class MessageReportRequest(int dbId, int messageId) : AbstractSFSZoneRequest(ServerZoneCmds.MESSAGE_REPORT)
{
    public int MessageId => messageId;
    public override bool MustArrive => true;
    public override SFSObject Params => new SFSObject().PutInt("i", dbId).PutInt("m", messageId);
}

/// <summary>The room in which every signed-in player may talk.</summary>
public sealed class GlobalChatController : BaseOfChatController
{
    protected override InformerChannels InformerChannel => InformerChannels.GLOBAL_CHAT;
    protected override bool IsChatActive => GameManager.OnlineGameSettings?.IsGlobalChatActive == true;
    protected override bool IsLevelEnough =>
        GameManager.Account?.Level >= GameManager.OnlineGameSettings?.GlobalChatSettingsViewModel.MinLevel;
}

public static class GlobalChatAccess
{
    static readonly EngineLocal<GlobalChatController> controller =
        new(() => GameEngine.Current.Create("GlobalChat").Add<GlobalChatController>());

    extension(GameManager)
    {
        public static GlobalChatController GlobalChatController => controller.Value;
    }
}
