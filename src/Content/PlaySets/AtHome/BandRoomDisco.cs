using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.PlaySets.AtHome;
using Bravonauts.SceneServices;

namespace Bravonauts.Content.PlaySets.AtHome;

/// <summary>Boom box, disco ball and dance floor.</summary>
internal static class BandRoomDisco
{
    /// <summary>Tiles with room around them. There are more than heroes.</summary>
    private static readonly int[] DancedOn = [1, 3, 4, 6, 9];

    public static void AddTo(BandRoom room)
    {
        BandRoomSet set = room.Set;
        set.BoomBox.Add<TouchInputComponent>();
        set.DiscoBall.Add<TouchInputComponent>();
        room.Scene.Create("Disco").Add<DanceActivity>(disco =>
        {
            (disco.turnToDescriptor, disco.goToDescriptor, disco.jumpToDescriptor) = (Can.TurnTo, Can.GoTo, Can.JumpTo);
            (disco.dancingTrait, disco.inAirTrait, disco.goToTrait) = (Traits.Dancing, Traits.InAir, Traits.GoTo);
            (disco.boombox, disco.discoBall, disco.yaySoundId) = (set.BoomBox, set.DiscoBall, SoundIds.Yay);
            disco.traitBasedActorFilter = room.Scene.Carrier<TraitBasedActorFilter>(who => (who.mustHaveAll, who.cannotHaveAny) = ([Traits.Hero], [Traits.Dragged]));
            disco.danceSpots = [.. DancedOn.Select(tile => new DanceSpot { snapPeg = AddSpot(set.DanceFloor[tile]) })];
        });
    }

    private static MonoSnapPeg AddSpot(SceneObject tile)
    {
        Transform spot = Place("Dance spot", new Vector3(0, 0.05f, 0));
        spot.LocalEulerAngles = new Vector3(0, 180, 0);
        Transform beside = Place("Beside", new Vector3(0, 0, -1));
        return spot.SceneObject.Add<MonoSnapPeg>(peg => (peg.pegType, peg.unpegLocationForActors) = (PegTypes.Seat, beside));

        Transform Place(string name, Vector3 at)
        {
            Transform place = new SceneObject(name, tile.Transform).Transform;
            place.LocalPosition = at;
            return place;
        }
    }
}
