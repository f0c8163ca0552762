using Tarvo.Game.Social;

namespace Tarvo.Game.Shell.Widgets;

/// <summary>A player in a list: photo, name, level and a second line. A derived row adds its buttons in <see cref="Actions"/>.</summary>
public class PersonRow : View
{
    public const float Height = 104;

    Image plate = null!, dot = null!;
    Label name = null!, level = null!, detail = null!;
    RowLayout levelTag = null!;

    public Photo Photo { get; private set; } = null!;

    /// <summary>The second line. Without one the name stands in the middle.</summary>
    public Words? Detail
    {
        set
        {
            detail.Object.SetActive(value != null);
            detail.Words = value ?? "";
        }
    }

    /// <summary>The dot on the photo; none shows no dot.</summary>
    public bool? IsOnline { set => dot.Sprite = value switch { true => Plates.Online, false => Plates.Offline, null => null }; }

    /// <summary>Frames the row in gold, as for the player's own.</summary>
    public bool IsHighlighted { set => plate.Sprite = value ? Plates.BestRow : Plates.Row; }

    /// <param name="level">0 shows none.</param>
    public void Show(string name, string? photoUrl, int? dbId = null, int level = 0, Words? detail = null, string? badgeUrl = null)
    {
        if (Photo.DbId != dbId) Engine.Pointer.MarkNew(Object); // a press that has begun was meant for the player shown before
        (this.name.Text, this.level.Text, Detail) = (name, $"{level}", detail);
        levelTag.Object.SetActive(level > 0);
        Photo.SetArgs(photoUrl, dbId, badgeUrl);
    }

    public void Show(TarvoBuddy buddy)
    {
        Show(buddy.Name, buddy.ProfilePhoto, buddy.DbId, buddy.Level, badgeUrl: buddy.DisplayBadge);
        IsOnline = buddy.IsOnline;
    }

    /// <summary>What stands before the photo: a rank, a tick.</summary>
    protected virtual Part Leading() => default;

    /// <summary>A third line, for a row that is made higher.</summary>
    protected virtual Part Extras() => default;

    /// <summary>What stands at the right: amounts, buttons.</summary>
    protected virtual Part[] Actions() => [];

    protected override Part[] Build()
    {
        this.Sized(height: Height);
        Photo = Avatar().Sized(80, 80).With(dot = New<Image>("Online").AtCorner(-2, -2, 26, 26));
        name = Title("", 28).Cuttable();
        levelTag = LevelTag(out level);
        detail = Note("").Cuttable();
        var texts = Column(Row(name, levelTag).Gaps(12), detail, Extras()).Gaps(4).Grow();
        Photo.Caption = texts;
        var row = New<RowLayout>("Person", [Leading(), Photo, texts, .. Actions()]).Gaps(16, new Padding(16, 0, 20, 0)).Fill();
        return [plate = Panel(Plates.Row).Fill(), row];
    }
}
