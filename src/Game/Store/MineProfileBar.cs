using Tarvo.Game.Rewards;
using Tarvo.Game.Store.Screens;

namespace Tarvo.Game.Store;

/// <summary>The player's own photo, name, level and experience. It is 104 high.</summary>
public sealed class MineProfileBar : BaseTarvoMonoBehaviour
{
    Label userNameText = null!;
    Photo photo = null!;

    /// <summary>Whether the photo opens the profile and the plus the store.</summary>
    public bool Clickable { get; init; } = true;

    public bool CanRedirectLevelUpMenu { get; init; }

    protected override Part[] Build()
    {
        photo = MyAvatar().Sized(104, 104).Named("MyProfile");
        photo.OpensProfile = Clickable;
        var plus = Button(Plates.Green, Icons.PlusThick, 0.64f).Named("ProfilePlus").AtCorner(-6, 2, 34, 34).Reach(6)
            .OnClick(() => StoreMenu.OpenStore(STORE_PATHS.MINI_PROFILE_MAIN_LOBBY));
        plus.Object.SetActive(Clickable);
        var experience = new ExperienceBar { CanRedirectLevelUpMenu = CanRedirectLevelUpMenu }.Sized(280);
        userNameText = Title("", 32).Cuttable();
        return [Row(Group(photo, plus).Sized(104, 104), Column(userNameText, experience).Gaps(8).Sized(340)).Gaps(20)];
    }

    protected override void OnEnable()
    {
        Listen(ServerChannels.OnUserVariablesUpdate, OnUserVariablesUpdate);
        ShowName();
    }

    void OnUserVariablesUpdate(UserVariableUpdateViewModel update)
    {
        if (!update.User.IsItMe) return;
        if (update.IsMembershipFeatureUpdated) photo.SetMyPhoto();
        ShowName();
    }

    void ShowName() => userNameText.Words = Words.From(() => LocalizationUtils.ToUpper(GameManager.Account?.Name ?? ""));
}
