/*
 * Asks a question with two answers, both of which go out as a SelectBidBlindNilRequest and differ
 * there only in the flag. Asking to see the cards is therefore a real answer, and SpadesGame turns
 * the hand up after either.
 */
using Tarvo.Game.Tables.Messages.Batak;

namespace Tarvo.Game.Tables.Batak.Popovers;

/// <summary>In Spades: whether the player promises to take no trick before seeing the cards.</summary>
public sealed class BidBlindNilSelection : BaseOfGamePopover
{
    protected override Part[] Build() => Question(Title(T("BATAK.BLIND_NIL.TITLE"), 34),
        Label(T("BATAK.BLIND_NIL.MESSAGE"), 26, color: Palette.SecondText).Wrapped().Sized(680),
        Row(Answer(Plates.Orange, Icons.EyeOff, T("BATAK.BLIND_NIL.BID"), isBlindNil: true),
            Answer(Plates.Green, Icons.Eye, T("BATAK.BLIND_NIL.SEE_CARDS"), isBlindNil: false)).Gaps(16).Sized(680));

    static Button Answer(Plate plate, Icons icon, Words text, bool isBlindNil) =>
        Button(plate, icon, text, 28).Sized(height: 76).Grow().OnClick(() => Send(new SelectBidBlindNilRequest(isBlindNil)));
}
