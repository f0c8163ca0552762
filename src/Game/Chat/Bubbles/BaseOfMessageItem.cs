namespace Tarvo.Game.Chat.Bubbles;

/// <summary>A row of a chat. It is used again for other messages: whoever fills it sets everything that it can show.</summary>
public abstract class BaseOfMessageItem : BaseTarvoMonoBehaviour
{
    const float PhotoSize = 64;

    Photo? photo;
    Component? photoPlace;
    Label? nameText;

    /// <summary>The sender.</summary>
    public int DbId { get; set; }
    public int MessageId { get; set; }
    public string UserName { get; private set; } = "";
    public string PhotoUrl { get; private set; } = "";

    /// <summary>A hidden photo keeps its room, so that the bubbles of one sender stand below each other.</summary>
    public bool IsPhotoEnable { set => photo?.Object.SetActive(value); }

    /// <summary>Whether the photo stands at the right of the content, and not at the left.</summary>
    public bool IsPhotoAtRight { set => photoPlace?.Object.SiblingIndex = value ? 1 : 0; }

    /// <param name="opensProfile">Whether a press on the photo does.</param>
    public void SetPhotoURL(string url, int dbId, string? badgeUrl = null, bool opensProfile = true)
    {
        PhotoUrl = url;
        photo?.SetArgs(url, dbId, badgeUrl);
        photo?.OpensProfile = opensProfile;
    }

    public void SetUserName(string playerName, bool isActive)
    {
        UserName = playerName;
        nameText?.Text = playerName;
        nameText?.Object.SetActive(isActive);
    }

    protected override void OnAttach()
    {
        base.OnAttach();
        Object.Add<FadeIn>();
    }

    /// <summary>The layout of a row that has a sender: the photo, and beside it the name over the content.</summary>
    protected RowLayout FromSender(Part content) => Row(
        photoPlace = Group(photo = Avatar().Fill()).Sized(PhotoSize, PhotoSize),
        Column(nameText = Label("", 22, color: Palette.SoftBlue).Cuttable(), content).Gaps(4).Grow()
    ).Gaps(14).Aligned(0, 0);
}
