using Bravonauts.Casting;
using Bravonauts.Handling;
using Bravonauts.Older;
using Bravonauts.Seats;
using Bravonauts.TapToys;

namespace Bravonauts.Content.Kits;

/// <summary>
/// Seats to which a tap sends the friend whom the child used last, from wherever he is. Others call somebody who is in the picture:
/// <see cref="PlaySetThings.AddSeat"/>.
/// </summary>
public static class SeatsFromAfar
{
    public static ComposablePeggedActivity AddSeatFromAfar(this SceneObject furniture, Trait posture, string sound = "sfx_boing_small")
    {
        ComposablePeggedActivity seats = PlaySetHandling.AddSeats(furniture, posture);
        furniture.MakeTouchable();
        SceneObject calls = new("Calls", furniture.Transform);
        SnapPegCollection pegs = calls.Add<SnapPegCollection>(it => it.snapPegs = seats.snapPegs);
        calls.Add<SeatsWhoIsSuggested>(it => it.seats = seats);
        calls.Add<OnTapMoveToPegActivity>(it => (it.touchInput, it.snapPegCollection) = (furniture.Get<TouchInputComponent>(), pegs));
        furniture.OfferToBored();
        furniture.Add<AnswersTouch>(it => it.soundGroup = sound);
        return seats;
    }
}
