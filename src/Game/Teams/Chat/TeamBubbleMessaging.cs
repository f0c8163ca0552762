using Tarvo.Game.Chat.Bubbles;

namespace Tarvo.Game.Teams.Chat;

/// <summary>Bubbles, with the team's news and requests for chips between them.</summary>
/// <param name="help">Sends chips to the member of this id.</param>
sealed class TeamBubbleMessaging(Action<int> help) : BaseOfBubbleMessaging(maxItemCount: 100)
{
    public void AddItem(ITeamChatData data)
    {
        switch (data)
        {
            case TeamAidViewModel aid:
                // A member's next request stands below what was written since the last one.
                RemoveItems(row => row is TeamAskChipMessageItem old && old.DbId == aid.UserId && old.Aid != aid);
                var shown = Items.OfType<TeamAskChipMessageItem>().FirstOrDefault(row => row.DbId == aid.UserId);
                IsAtEnd |= aid.IsItMe && shown == null;
                (shown ?? AddRow<TeamAskChipMessageItem>()).SetData(aid, help);
                break;
            case TeamChatViewModel { IsSystemMessage: true } row:
                if (row.TeamActInformation is { } news && TeamInformChatItem.GetInfoText(news) is { } text)
                    AddRow<TeamInformChatItem>().Configure(text, news.InfoType);
                break;
            case TeamChatViewModel row:
                var date = DateUtils.MillisecondToUtcTime(row.MessageDateMs);
                AddItem(new BubbleMessage(row.UserId, row.Name, row.PhotoUrl, date, row.Message)
                {
                    MessageId = row.MessageId,
                    BadgeUrl = row.BadgeUrl,
                });
                break;
        }
    }
}
