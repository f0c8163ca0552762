namespace Tarvo.Game.Tables.Seats;

/// <summary>Where the name plate is: under the photo, or beside it where the hand leaves no room below.</summary>
public enum SeatShape { Below, Beside }

partial class PlayerActor
{
    /// <summary>Of a seat with the plate below; with the plate beside the photo it is 260 x 130.</summary>
    public const float Width = 190, Height = 204;

    const float MarkSize = 42;

    OpacityGroup body = null!, badge = null!;
    AvatarRing cover = null!;
    Image halo = null!, plate = null!, creatorMark = null!, dealerMark = null!, trumperMark = null!;
    Label nameText = null!, tricks = null!, bid = null!;
    RowLayout bubble = null!;
    Button kick = null!;
    AnswerWait kicking = null!;

    public SeatShape Shape { get; init; }
    public bool IsLeftPlayer { get; init; }

    /// <summary>The photo's place. What hangs here moves and fades with the seat.</summary>
    public UIRect PhotoRect { get; private set; } = null!;

    /// <summary>How far above the photo the pot's share stands: clear of the bid, which is higher where the plate is beside the photo.</summary>
    protected virtual float PotHeight => Shape == SeatShape.Below ? 34 : 56;

    /// <summary>How far marks reach out at the photo's left. A seat beside the hand stands at the window's edge.</summary>
    float Overhang => Shape == SeatShape.Below ? 22 : 10;

    /// <summary>The second line of the plate. It gives way to the tricks while they are counted.</summary>
    protected virtual Part Details() => default;

    /// <summary>What hangs on the plate beside the player's badge.</summary>
    protected virtual Part Crest() => default;

    protected override Part[] Build()
    {
        var face = Face();
        kicking = kick.Object.Add(new AnswerWait(isOn => kick.Interactable = !isOn));
        var crest = Group(Crest());
        badge = Group(Photo.Badge.Fill());
        plate = Panel(SeatPlates.Name,
            Column(
                nameText = Label("", 26, align: TextAlign.Center).Cuttable().Named("Name"),
                tricks = Label("", 30, FontWeight.Black, Palette.Gold, TextAlign.Center).Named("Tricks").Hidden(),
                Details()).Centered().Fill(10, 0, 10),
            Shape == SeatShape.Below ? crest.AtBottom(-16, -14, 44, 44) : crest.AtRight(42, -36, 40, 40),
            Shape == SeatShape.Below ? badge.AtCorner(-16, -14, 44, 44) : badge.AtRight(0, -36, 40, 40));
        (PhotoRect, plate.TakesHits) = (face.Rect, false);
        return [body = Shape == SeatShape.Below
            ? Group(face.At(27, 0, 136, 136), plate.At(0, 124, Width, 80)).Fill()
            : Group(face.At(0, 0, 130, 130), plate.At(116, 52, 144, 80)).Fill()];
    }

    OpacityGroup Face()
    {
        var reward = Group().AtHead(0, -PotHeight, 0, 0);
        rewardPlacements = [reward.Rect];
        return Group(
            halo = Panel(SeatPlates.Halo).Fill().Arrives(0).Hidden(),
            Photo = ShellKit.Avatar().Fill(),
            cover = Portrait(Portraits.Default, Palette.Text).Fill().Hidden(),
            creatorMark = Mark(SeatPlates.GoldMark, Icons.Crown, "Creator").At(22, -20, MarkSize, MarkSize),
            Column(
                dealerMark = Mark(SeatPlates.WhiteMark, Icons.CardsPlaying, "Dealer"),
                trumperMark = Mark(SeatPlates.GoldMark, Icons.Gavel, "Trumper")).At(-Overhang, -10),
            bubble = Row(bid = Title("", 30, align: TextAlign.Center).Named("Bid")).Gaps(0, new Padding(14, 0, 14, 0)).Centered()
                .AtLeast(48).On(Plates.Bubble).At(104, Shape == SeatShape.Below ? -6 : -28, height: 44).Hidden(),
            KickButton(),
            GiftButton().At(-Overhang, 76, 46, 46),
            ChallengeButton(Button(SeatPlates.Free, "Invite", Column(
                Icon(Icons.Plus).Sized(52, 52), Title(T("GAMETABLE.INVITE"), 24, align: TextAlign.Center)).Gaps(-4).Centered().Fill())).Fill(),
            Shape == SeatShape.Below ? VoiceIcon().AtRight(-20, 68, 46, 46) : VoiceIcon().AtRight(16, 88, 46, 46),
            GiftPlace().At(12, 88, 0, 0),
            reward).With(bubbleAbove).With(bubbleBeside);
    }

    /// <summary>On the side of the table's middle: a seat may stand at the window's edge.</summary>
    Button KickButton()
    {
        kick = Button(Plates.Red, Icons.AccountRemove).Named("Kick").Hinted(T("SEAT.KICK"), Side.Below)
            .OnClick(OnKickPlayerBtnClicked).Hidden();
        return IsLeftPlayer ? kick.AtRight(-74, -10, 64, 64) : kick.At(-74, -10, 64, 64);
    }

    /// <summary>A press tells what it means.</summary>
    static Image Mark(VectorSprite disc, Icons icon, string name)
    {
        var meaning = Tooltip(T($"SEAT.{name.ToUpperInvariant()}"), Side.Below);
        var mark = Panel(disc, Icon(icon, Palette.BlueText).Share(0.64f)).Sized(MarkSize, MarkSize).Reach(11).Named(name).With(meaning);
        mark.AsButton(meaning.ToggleState, SOUNDS.TOOLTIP);
        return mark.Arrives(0).Hidden();
    }
}

static class SeatPlates
{
    static readonly Shadow markShadow = new(3, 8, Color.Black.WithAlpha(0.3f));

    public static readonly VectorSprite
        GoldMark = Disc(Palette.Gold),
        WhiteMark = Disc(Color.White),
        Halo = new((painter, size) =>
        {
            painter.Shadow(size.ToArea().Shrunk(-12), new(0, 40, Palette.Gold), size.X / 2 + 12);
            painter.Circle(size / 2, size.X / 2 + 5, Palette.Gold);
        }, 60),
        Name = new Plate(
            Gradient.Down(Color.Hex("#27477F", "#122649")), 20, light: 0.2f, shadow: new(5, 14, Color.Black.WithAlpha(0.35f))).Whole;

    /// <summary>Takes the place of a photo where somebody can be invited.</summary>
    public static readonly Plate Free = new(Gradient.Down(Color.Hex("#4A83CC", "#23508F")), Plate.Round, light: 0.35f,
        Color.Hex("#152E59"), depth: 5, markShadow);

    static VectorSprite Disc(Color color) => new((painter, size) =>
    {
        painter.Shadow(size.ToArea(), markShadow, size.X / 2);
        painter.Circle(size / 2, size.X / 2, color);
    }, 12);
}
