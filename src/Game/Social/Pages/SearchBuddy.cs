using Tarvo.Game.Social.Screens;

namespace Tarvo.Game.Social.Pages;

/// <summary>Narrows the buddy list down by a name, or finds anybody by their public number.</summary>
sealed class SearchBuddy(BuddyListMenu buddyMenu) : SearchBase(T("SEARCH_PROFILE.HINT"))
{
    const double Patience = 12;

    Routine? waiting;

    public override void Search()
    {
        var text = InputField.Text.Trim();
        if (text == "" || IsSearching) return;
        if (text.All(char.IsNumber)) LookUp(text);
        else if (text.All(letter => char.IsLetter(letter) || char.IsNumber(letter) || char.IsWhiteSpace(letter)))
        {
            LastSearch = text;
            buddyMenu.OnSearchTextChanged();
        }
        else InGameNotification.Tell("SEARCH_PROFILE.INT_PARSE_ERROR");
    }

    public override void DeleteSearchText(bool isCallMenuFunct)
    {
        base.DeleteSearchText(isCallMenuFunct);
        if (isCallMenuFunct) buddyMenu.OnSearchTextChanged();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Listen(SocialChannels.OnSetUserProfile, OnSetUserProfile);
    }

    void LookUp(string number)
    {
        DeleteSearchText(isCallMenuFunct: true);
        if (!int.TryParse(number, out var publicId))
        {
            InGameNotification.Tell("SEARCH_PROFILE.INT_PARSE_ERROR");
            return;
        }
        IsSearching = true;
        new GetUserProfileRequest(UserUtils.DatabaseId(publicId)).Send();
        waiting = this.StartAfter(Wait.Seconds(Patience), GiveUp);
    }

    void GiveUp()
    {
        IsSearching = false;
        InGameNotification.Tell("SOMETHING_WENT_WRONG");
    }

    void OnSetUserProfile(SetUserProfileViewModel profile)
    {
        if (!IsSearching) return;
        IsSearching = false;
        StopRoutine(waiting);
        AnalyticFactory.UserSearchEvent(profile.Exists);
        if (profile.Exists) MenuManager.NavigateTo(Menus.MiniProfile, new MiniProfile.Args(profile.DbId, MiniProfile.TABS.INFO, profile));
        else InGameNotification.Tell("MINI_PROFILE.NOT_EXIST_ERROR");
    }
}
