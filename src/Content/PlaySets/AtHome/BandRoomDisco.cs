using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Effects;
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
        ParticleSystem notes = AddParticles(set.BoomBox, "Music notes", new Vector3(0, 1, -0.1f), music =>
        {
            Effects.Effects.MakeNotes(music);
            music.ratePerSecond = 3;
        });
        ParticleSystem sparkles = AddParticles(set.DiscoBall, "Sparkles", new Vector3(0, -1.26f, 0), sparks =>
        {
            sparks.SharedMaterial = EffectPictures.Twinkle;
            (sparks.spread, sparks.radius, sparks.speed, sparks.lifetime) = ((0, 180), (0.75f, 1.15f), (0.1f, 0.4f), (0.3f, 0.7f));
            (sparks.ratePerSecond, sparks.size, sparks.addsLight) = (16, (0.2f, 0.5f), true);
            sparks.sizeOverLife = Curve.Through((0, 0), (0.3f, 1), (1, 0));
        });
        DanceActivity disco = room.Scene.Create("Disco").Add<DanceActivity>(disco =>
        {
            (disco.turnToDescriptor, disco.goToDescriptor, disco.jumpToDescriptor) = (Can.TurnTo, Can.GoTo, Can.JumpTo);
            (disco.dancingTrait, disco.inAirTrait, disco.goToTrait) = (Traits.Dancing, Traits.InAir, Traits.GoTo);
            (disco.boombox, disco.discoBall, disco.yaySoundId) = (set.BoomBox, set.DiscoBall, SoundIds.Yay);
            disco.traitBasedActorFilter = room.Scene.Carrier<TraitBasedActorFilter>(who => (who.mustHaveAll, who.cannotHaveAny) = ([Traits.Hero], [Traits.Dragged]));
            (disco.musicNotes, disco.discoSparkles) = (notes, sparkles);
            disco.danceSpots = [.. DancedOn.Select(tile => new DanceSpot { snapPeg = AddSpot(set.DanceFloor[tile]) })];
        });
        disco.SceneObject.Add<KeepsDancing>(dancers => dancers.disco = disco);
        disco.SceneObject.Add<DiscoLights>(lights =>
        {
            (lights.disco, lights.air, lights.sun, lights.spots) = (disco, set.Air, set.Sun, AddSpots(room.Scene));
            lights.tiles = [.. set.DanceFloor.Select(tile => tile.Get<MeshRenderer>()!)];
            lights.speakers = [Part(set.BoomBox, "Left speaker"), Part(set.BoomBox, "Right speaker"), Part(set.SpeakerTower, "Upper speaker"), Part(set.SpeakerTower, "Lower speaker")];
        });

        static Transform Part(SceneObject whole, string name) => whole.Find(name)!.Transform;
    }

    private static ParticleSystem AddParticles(SceneObject at, string name, Vector3 place, Action<ParticleSystem> author)
    {
        SceneObject made = new(name, at.Transform);
        made.Transform.LocalPosition = place;
        return made.Add<ParticleSystem>(particles =>
        {
            (particles.playsOnEnable, particles.loops) = (false, true);
            author(particles);
        });
    }

    /// <summary>What the ball's mirrors throw on the wall.</summary>
    private static ParticleSystem AddSpots(Scene scene)
    {
        SceneObject wall = scene.Create("Spots of light");
        wall.Transform.Position = new Vector3(0, 4, 5.9f);
        return wall.Add<ParticleSystem>(spots =>
        {
            spots.SharedMaterial = EffectPictures.Soft;
            (spots.playsOnEnable, spots.loops, spots.addsLight) = (false, true, true);
            (spots.area, spots.towards, spots.spread) = (new Vector3(17, 7, 0), Vector3.UnitX, 0);
            (spots.speed, spots.lifetime, spots.ratePerSecond, spots.size) = (1.4f, (2, 3), 18, (0.3f, 0.55f));
            spots.startColors = new Gradient((0, Color.FromHex("FF9AD0")), (0.33f, Color.FromHex("8FE9FF")), (0.66f, Color.FromHex("FFE58A")), (1, Color.FromHex("C0A2FF")));
            spots.colorOverLife = new Gradient((0, Color.White.WithAlpha(0)), (0.2f, Color.White), (0.8f, Color.White), (1, Color.White.WithAlpha(0)));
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
