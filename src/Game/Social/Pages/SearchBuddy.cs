/*
 * Search sorts what was typed into two paths. Digits go to LookUp, which asks the server for one
 * profile and opens it when OnSetUserProfile brings the answer. Other letters, digits and spaces
 * become LastSearch, by which the buddy menu narrows its list. The AnswerWait made in Build ties a
 * request to its answer and drives IsSearching.
 */
using Tarvo.Game.Social.Screens;

namespace Tarvo.Game.Social.Pages;

/// <summary>Narrows the buddy list down by a name, or finds anybody by their public number.</summary>
sealed class SearchBuddy(BuddyListMenu buddyMenu) : SearchBase(T("SEARCH_PROFILE.HINT"))
{
    AnswerWait answer = null!;

    public override void Search()
    {
        var text = InputField.Text.Trim();
        // All is true for an empty string, so the next line has to test for that separately. A
        // second number is refused while one is being looked up, but a name still passes.
        var isNumber = text.All(char.IsNumber);
        if (text == "" || isNumber && IsSearching) return;
        if (isNumber) LookUp(text);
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

    protected override Part[] Build()
    {
        answer = Object.Add(new AnswerWait(isOn => IsSearching = isOn));
        return base.Build();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Listen(SocialChannels.OnSetUserProfile, OnSetUserProfile);
    }

    void LookUp(string number)
    {
        DeleteSearchText(isCallMenuFunct: true);
        // Fails above 2147483647, and for characters that IsNumber accepts but int doesn't, such
        // as "½".
        if (!int.TryParse(number, out var publicId))
        {
            InGameNotification.Tell("SEARCH_PROFILE.INT_PARSE_ERROR");
            return;
        }
        answer.Begin();
        new GetUserProfileRequest(UserUtils.DatabaseId(publicId)).Send();
    }

    void OnSetUserProfile(SetUserProfileViewModel profile)
    {
        // The channel carries profiles that other screens asked for too; only one that this search
        // awaits may navigate.
        if (!answer.IsOn) return;
        answer.End();
        AnalyticFactory.UserSearchEvent(profile.Exists);
        // Whoever has opened something else meanwhile, such as another profile, stays there.
        if (MenuManager.FrontMenuUpTo(MenuLayer.Popups) is not SocilazingMenu) return;
        if (profile.Exists) MenuManager.NavigateTo(Menus.MiniProfile, new MiniProfile.Args(profile.DbId, MiniProfile.TABS.INFO, profile));
        else InGameNotification.Tell("MINI_PROFILE.NOT_EXIST_ERROR");
    }
}
