using Tarvo.Game.Store;
using Tarvo.Game.Store.Screens;

namespace Tarvo.Game.Teams.Screens;

/// <summary>The form for a new team, and for changing one.</summary>
sealed partial class CreateTeamMenu : BaseOfPopover
{
    const int ShortestName = 3, LongestName = 64, LongestDescription = 256;

    enum FooterState { READY, LEVEL_BARRIER }

    /// <summary>None while a team is created.</summary>
    TeamModel? teamModel;
    int selectedAvatarId;

    /// <summary>The server has founded the team.</summary>
    public event Action? Created;

    public override bool AutoHide => true;

    static TeamConfigViewModel TeamConfig => Account.TeamConfig;

    /// <summary>The server takes no blanks around a name.</summary>
    string EnteredName => teamNameInput.Text.Trim();

    bool IsTeamNameLengthBetweenLimits => EnteredName.Length is >= ShortestName and <= LongestName;

    /// <summary>Everything as it stands in the form.</summary>
    TeamUpdateModel Entered => new(
        EnteredName, teamDescInput.Text, (TEAM_TYPE)privatePublicToggle.SelectedIndex, (int)reqLevelSlider.Value, selectedAvatarId);

    /// <param name="team">None for a new one.</param>
    public void Show(TeamModel? team)
    {
        teamModel = team;
        Show();
    }

    protected override void OnShow()
    {
        Listen(TeamChannels.OnCreateTeam, OnCreateTeam);
        Listen(TeamChannels.OnEditTeam, OnEditTeam);
        this.ListenToVariables(CloseForMember, UserVariableNames.TEAM_OBJECT);
        Heading = T(teamModel == null ? "CREATE_TEAM.HEADER.CREATE" : "CREATE_TEAM.HEADER.EDIT");
        // A new team that is begun stays when a lost connection closes the form.
        if (teamModel != null || (teamNameInput.IsEmpty && teamDescInput.IsEmpty)) FillIn();
        else ShowLevels(Math.Max((int)reqLevelSlider.Value, TeamConfig.MinAvailableLevel));
        ShowNameLock();
        ShowFooter();
    }

    void FillIn()
    {
        (teamNameInput.Text, teamDescInput.Text) = (teamModel?.Name ?? "", teamModel?.Description ?? "");
        privatePublicToggle.SelectedIndex = (int)(teamModel?.Type ?? TEAM_TYPE.PUBLIC);
        SelectAvatar(teamModel == null ? AnyAvatarId() : TeamConfig.GetIdFromUrl(teamModel.LogoUrl));
        ShowLevels(teamModel?.RequiredLevel ?? TeamConfig.MinAvailableLevel);
    }

    static int AnyAvatarId() => TeamConfig.TeamAvatars is { Count: > 0 } all ? all[GameEngine.Current.Random.Next(all.Count)].AvatarId : 0;

    void SelectAvatar(int id)
    {
        selectedAvatarId = id;
        teamLogo.AssetUrl = TeamConfig.GetUrlFromId(id) ?? teamModel?.LogoUrl ?? "";
    }

    // The range holds the team's level too: a co-leader of a lower level must not change it by saving something else.
    void ShowLevels(int level)
    {
        (reqLevelSlider.Least, reqLevelSlider.Most) = (Math.Min(level, TeamConfig.MinAvailableLevel), Math.Max(level, Account.Level));
        (reqLevelSlider.Value, reqLevelSlider.Interactable) = (level, reqLevelSlider.Most > reqLevelSlider.Least);
        OnLevelChanged(level);
    }

    void OnLevelChanged(float level)
    {
        reqLevelTxt.Text = $"{(int)level}";
        maxLevelInfo.Object.SetActive((int)level == Account.Level);
    }

    void ShowNameLock()
    {
        nameChangeIntervalInfoText.Words = T("CREATE_TEAM.NAME_INTERVAL", TeamConfig.NameChangeIntervalAsDay);
        nameChangeIntervalInfoText.Object.SetActive(teamModel != null && TeamConfig.NameChangeIntervalAsDay > 0);
        SetNameLocked(teamModel is { CanChangeName: false });
        if (teamModel is { CanChangeName: false }) nameChangeTimer.StartCountDown(teamModel.RemainingNameChangeTime);
    }

    void SetNameLocked(bool isLocked)
    {
        (teamNameInput.Interactable, teamNameInput.Label.Tint) = (!isLocked, isLocked ? Palette.Offline : Palette.Text);
        nameChangeTimer.Object.SetActive(isLocked);
    }

    void ShowFooter()
    {
        createTeamBtn.Price = TeamConfig.TeamCreateFee;
        createRow.Object.SetActive(teamModel == null);
        saveBtn.Object.SetActive(teamModel != null);
        levelBarrierText.Words = T("TEAM.LEVEL_BARRIER", TeamConfig.MinAvailableLevel);
        footerUpdater.SetState(Account.Level < TeamConfig.MinAvailableLevel ? FooterState.LEVEL_BARRIER : FooterState.READY);
    }

    /// <summary>Closes the form when a team has let the player in meanwhile: a member can't found another.</summary>
    void CloseForMember()
    {
        if (teamModel == null && Account.Team.HasTeam && !answer.IsOn) Hide();
    }

    void OnTeamNameEdit(string name) => teamNameInput.Label.Tint = IsTeamNameLengthBetweenLimits ? Palette.Text : Palette.Loss;

    void OnCreateClicked()
    {
        if (!CheckFee() || !CheckName()) return;
        answer.Begin();
        new CreateTeamRequest(Entered) { Price = TeamConfig.TeamCreateFee }.Send();
    }

    void OnSaveClicked()
    {
        if (teamModel == null || !CheckName()) return;
        var changes = Entered.Except(teamModel, TeamConfig.GetIdFromUrl(teamModel.LogoUrl));
        if (changes == new TeamUpdateModel())
        {
            TeamActionResultNotifier.Tell("TEAM.NOTIFICATIONS.CREATE_TEAM.NO_CHANGE");
            return;
        }
        answer.Begin();
        new EditTeamRequest(changes).Send();
        // The team view has to learn when the name may change next.
        if (TeamConfig.NameChangeIntervalAsDay > 0 && teamModel.CanChangeName)
            new GetTeamPeopleRequest(teamModel.Id, loadJoinRequests: false).Send();
    }

    static bool CheckFee()
    {
        var fee = TeamConfig.TeamCreateFee;
        var isPremium = fee.ProductType == PRODUCT_TYPES.TARVO_MONEY;
        if ((isPremium ? Account.TarvoMoney : Account.Chip) >= fee.Value) return true;
        TeamActionResultNotifier.NotifyUnique(CREATE_TEAM_RESULT.INSUFFICIENT_BALANCE);
        StoreMenu.OpenStore(STORE_PATHS.CREATE_TEAM, isPremium ? StoreMenu.TABS.TARVO_MONEY : StoreMenu.TABS.CHIP);
        return false;
    }

    // The fields take no more than their limits, so only a short name is left to refuse.
    bool CheckName()
    {
        if (IsTeamNameLengthBetweenLimits) return true;
        TeamActionResultNotifier.Tell("TEAM.NOTIFICATIONS.CREATE_TEAM.NAME_OUT_OF_LIMITS", ShortestName, LongestName);
        return false;
    }

    void OnCreateTeam(CreateTeamViewModel creation)
    {
        if (creation.Result != CREATE_TEAM_RESULT.SUCCESS && Account.Team.HasTeam)
        {
            Hide(); // another team has let the player in first, which a toast tells
            return;
        }
        if (!Finish(creation.Result)) return;
        teamNameInput.Text = teamDescInput.Text = "";
        Created?.Invoke();
    }

    void OnEditTeam(EditTeamViewModel change) => Finish(change.Result);

    bool Finish<TResult>(TResult result) where TResult : struct, Enum
    {
        answer.End();
        if (!TeamActionResultNotifier.NotifyUniqueExceptSuccess(result)) return false;
        Hide();
        return true;
    }
}
