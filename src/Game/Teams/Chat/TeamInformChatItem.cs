using Tarvo.Game.Chat.Bubbles;

namespace Tarvo.Game.Teams.Chat;

/// <summary>A line in the chat that says who has come, gone or got another role.</summary>
sealed class TeamInformChatItem : BaseOfMessageItem
{
    const string Prefix = "TEAM.TEAM_INFORM.";

    readonly Label updateText = Note("").Wrapped();
    readonly IconGraphic sign = Icon(Icons.AccountPlus);

    /// <summary>None for news that has no wording.</summary>
    public static Words? GetInfoText(TeamActInformMessage news) => news.InfoType switch
    {
        TeamInformType.ADD => T($"{Prefix}ADD", news.Who.InSentence()),
        TeamInformType.KICK => T($"{Prefix}KICK", news.Who.InSentence(),
            T(Prefix + (string.IsNullOrEmpty(news.By) ? "LEAVE_POSTFIX" : "KICKED_BY_POSTFIX"))),
        TeamInformType.PROMOTE or TeamInformType.DEMOTE or TeamInformType.AUTO_SYSTEM_UPDATE =>
            T($"{Prefix}{news.InfoType}", news.Who.InSentence(), TeamTexts.Of(news.NewRole), news.By.InSentence()),
        _ => default(Words?),
    };

    public void Configure(Words text, TeamInformType? kind)
    {
        updateText.Words = text;
        (sign.Icon, sign.Tint) = kind switch
        {
            TeamInformType.ADD => (Icons.AccountPlus, Palette.Gain),
            TeamInformType.KICK => (Icons.ExitRun, Palette.Loss),
            TeamInformType.DEMOTE => (Icons.ChevronDoubleDown, Palette.SoftBlue),
            _ => (Icons.ChevronDoubleUp, Palette.Gold),
        };
    }

    protected override Part[] Build() =>
        [Row(Row(sign.Sized(30, 30), updateText.AtMost(640)).Gaps(12, new Padding(20, 8, 24, 8)).On(Plates.Row)).Centered()];
}
