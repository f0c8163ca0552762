namespace Tarvo.Game.Teams.Screens;

partial class CreateTeamMenu
{
    readonly EditAvatarMenu editAvatarMenu = new();
    readonly GifImage teamLogo = WebImage();
    readonly TextInput teamNameInput = TextField(T("CREATE_TEAM.NAME"), LongestName);
    readonly TextInput teamDescInput = TextArea(T("CREATE_TEAM.DESCRIPTION"), LongestDescription);
    readonly UIToggleGroupControl privatePublicToggle = Choices(TeamTexts.Of(TEAM_TYPE.PUBLIC), TeamTexts.Of(TEAM_TYPE.PRIVATE));
    readonly Slider reqLevelSlider = Slider();
    readonly Label reqLevelTxt = Title("", 34, Palette.Gold, TextAlign.Center), maxLevelInfo = Note(T("CREATE_TEAM.MAX_LEVEL"), 20);
    readonly Label nameChangeIntervalInfoText = Note("", 20), levelBarrierText = Label("", 26);
    readonly TimedEventItem nameChangeTimer = Countdown(20, longTimes: LongTimes.Days);
    readonly PriceTag createTeamBtn = PriceButton(), saveBtn = PriceButton();
    RowLayout createRow = null!;
    UIUpdaterByState footerUpdater = null!;
    AnswerWait answer = null!;

    protected override Part[] Build()
    {
        teamNameInput.Changed += OnTeamNameEdit;
        nameChangeTimer.OnTimeOver += () => SetNameLocked(false);
        editAvatarMenu.PopoverHide += SelectAvatar;
        answer = Object.Add(new AnswerWait(isOn => createTeamBtn.IsBusy = saveBtn.IsBusy = isOn));
        var texts = Column(teamNameInput, Row(nameChangeIntervalInfoText.Grow(), nameChangeTimer), teamDescInput.Sized(height: 190));
        return Dialog("", 1140, Row(Logo(), texts.Gaps(10).Grow()).Gaps(28), TypeRow(), LevelRow(), Footer().Sized(height: 84));
    }

    ColumnLayout Logo() => Column(
        teamLogo.Sized(190, 190),
        Button(Plates.Blue, T("CREATE_TEAM.CHANGE_LOGO"), 24).Sized(240, 68).OnClick(() => editAvatarMenu.Show(selectedAvatarId))
    ).Gaps(14).Centered().With(editAvatarMenu.Fill());

    RowLayout TypeRow()
    {
        var meaning = Note("", 20).Wrapped();
        privatePublicToggle.OnValueChangeEvent += type => meaning.Words = T($"CREATE_TEAM.TYPE_INFO.{(TEAM_TYPE)type}");
        return Option(T("CREATE_TEAM.TYPE"), meaning, privatePublicToggle);
    }

    RowLayout LevelRow()
    {
        reqLevelSlider.Step = 1;
        reqLevelSlider.Changed += OnLevelChanged;
        return Option(T("CREATE_TEAM.REQUIRED_LEVEL"), maxLevelInfo, Row(reqLevelSlider.Sized(420), reqLevelTxt.Sized(80)).Gaps(16));
    }

    static RowLayout Option(Words title, Label note, Part control) =>
        Row(Column(Label(title, 28), note).Gaps(4).Grow(), control).Gaps(20, new Padding(24, 0, 20, 0)).Sized(height: 104).On(Plates.Row);

    OpacityGroup Footer()
    {
        saveBtn.Text = T("CREATE_TEAM.SAVE");
        saveBtn.Named("SaveTeam").Sized(340, 84).Clicked += OnSaveClicked;
        createTeamBtn.Named("CreateTeam").Sized(280, 84).Clicked += OnCreateClicked;
        createRow = Row(Title(T("CREATE_TEAM.CREATE_FOR"), 30), createTeamBtn).Gaps(24);
        footerUpdater = new(Row(createRow, saveBtn).Centered().Fill(), Row(Pair(Things.Lock, levelBarrierText)).Centered().Fill());
        return footerUpdater.Stack();
    }
}
