using Tarvo.Game.Rewards;
using Tarvo.Game.Social;

using static Tarvo.Game.Shell.USER_APP_SETTINGS;

namespace Tarvo.Game.Tables.Screens;

partial class GameTableSettings
{
    StateBy<GAME_STATUSES> byStatus = null!;
    ScrollView options = null!;
    Button autoPlayOption = null!, voiceOption = null!, rules = null!;

    protected override Part[] Build()
    {
        var rewards = Way(Plates.Orange, Icons.Gift, "TABLE_MENU.REWARDS", OnRewardsBtnClicked).With(new RewardClaimBadge());
        var social = Way(Plates.Blue, Icons.AccountMultiple, "TABLE_MENU.SOCIAL", () => MenuManager.NavigateTo(Menus.Socilazing))
            .With(new SocializingBadge());
        var newGame = Way(Plates.Green, Icons.Restart, "OFFLINE.NEW_GAME", OnNewGameBtnClicked);
        var playOnline = Way(Plates.Blue, Icons.Earth, "OFFLINE.PLAY_ONLINE", () => GameManager.RoomController.LeaveGame());
        var scores = Way(Plates.Blue, Icons.TableLarge, "SCOREBOARD.TITLE", () => MenuManager.NavigateTo(Menus.Scoreboard));
        rules = Way(Plates.Blue, Icons.School, "ROOM_SELECTION.LEARN", OnRulesBtnClicked);
        var leave = Way(Plates.Red, Icons.ExitToApp, "TABLE_MENU.LEAVE", OnLeaveGameBtnClicked);
        var finishLesson = Way(Plates.Red, Icons.ExitToApp, "TABLE_MENU.FINISH_LESSON", FinishTutorialBtnClicked);
        var company = Column(
            settingsHelper.Option(Icons.ForumOutline, T("SETTINGS.TABLE_CHAT"), showChat),
            settingsHelper.Option(Icons.EmoticonOutline, T("SETTINGS.EMOJI"), showEmoji),
            voiceOption = settingsHelper.Option(Icons.MicrophoneOutline, T("SETTINGS.VOICE_CHAT"), voiceChat));
        options = Scroll(Column(
            settingsHelper.Option(Icons.VolumeHigh, T("SETTINGS.SOUND"), soundSetting),
            autoPlayOption = settingsHelper.Option(Icons.CardsPlayingOutline, T("SETTINGS.AUTO_PLAY"), singleCardAutoplay),
            company).Gaps(0, new Padding(0, 0, 16, 0)));
        var tea = Panel(Things.Tea).Sized(height: 290);
        byStatus = new()
        {
            { GAME_STATUSES.ONLINE, company, rewards, social, scores, rules, leave },
            { GAME_STATUSES.OFFLINE, newGame, playOnline, scores, leave },
            { GAME_STATUSES.TUTORIAL, tea, finishLesson },
        };
        var ways = Column(rewards, social, newGame, playOnline, scores, rules, Space(), tea, leave, finishLesson)
            .Gaps(20, padding: 24).On(Plates.Well);
        return [Row(options.Grow(), ways.Sized(340)).Stretched().Gaps(20).Fill()];
    }

    static Button Way(Plate plate, Icons icon, string key, Action action) => WideButton(plate, icon, T(key)).OnClick(action);
}
