/*
 * Turns the band room's boom box, hanging ball and floor tiles into a dance activity with its
 * light show. AddTo first equips the set's own objects and creates the particles, then builds the
 * activity that refers to them, and last adds the two components that need the finished activity.
 * The private helpers make what the set lacks: beams below the lamps, spots of light on the wall
 * and pegs on the tiles.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Sets;
using Bravonauts.PlaySets.AtHome;
using Bravonauts.SceneServices;

namespace Bravonauts.Content.PlaySets.AtHome;

/// <summary>Boom box, disco ball and dance floor.</summary>
internal static class BandRoomDisco
{
    /// <summary>Tiles with room around them. There are more than heroes.</summary>
    private static readonly int[] DancedOn = [1, 3, 4, 6, 9];

    public static DanceActivity AddTo(BandRoom room)
    {
        BandRoomSet set = room.Set;
        // The ball hangs 1.26 below its object's origin, and the sparkles use the same offset, so
        // both must move together. With radius 0.8 the collider reaches down to -2.06, which puts
        // the cord at -2 just inside its lower edge.
        set.DiscoBall.Add<SphereCollider>(ball => (ball.Center, ball.Radius) = (new Vector3(0, -1.26f, 0), 0.8f));
        HomeThings.AnswerTouch(set.BoomBox, "sfx_Zbv_byo_ui_button_on");
        HomeThings.AnswerTouch(set.DiscoBall, "sfx_disco_ball");
        SceneObject cord = new("Below the ball", set.DiscoBall.Transform);
        cord.Transform.LocalPosition = new Vector3(0, -2, 0);
        cord.Add<PullCord>(it => (it.highest, it.lowest, it.length) = (10, 4.5f, 4));
        ParticleSystem notes = HomeThings.AddParticles(set.BoomBox, "Music notes", new Vector3(0, 1, -0.1f), music =>
        {
            Effects.Effects.MakeNotes(music);
            // Set after MakeNotes, so that this rate holds whatever that call has chosen.
            music.ratePerSecond = 3;
        });
        ParticleSystem sparkles = HomeThings.AddParticles(set.DiscoBall, "Sparkles", new Vector3(0, -1.26f, 0), sparks =>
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
            // Only heroes count, and not while they are dragged or making music.
            disco.traitBasedActorFilter = room.Scene.Carrier<TraitBasedActorFilter>(who => (who.mustHaveAll, who.cannotHaveAny) = ([Traits.Hero], [Traits.Dragged, .. Traits.MakingMusic]));
            (disco.musicNotes, disco.discoSparkles) = (notes, sparkles);
            // The numbers in DancedOn are indices into DanceFloor, so the floor needs at least ten
            // tiles. AddSpot adds two objects to each chosen tile.
            disco.danceSpots = [.. DancedOn.Select(tile => new DanceSpot { snapPeg = AddSpot(set.DanceFloor[tile]) })];
        });
        disco.SceneObject.Add<KeepsDancing>(dancers => dancers.disco = disco);
        disco.SceneObject.Add<DiscoLights>(lights =>
        {
            (lights.disco, lights.air, lights.sun, lights.spots) = (disco, set.Air, set.Sun, AddSpots(room.Scene));
            // Takes in the whole floor, not just the tiles danced on. Each tile must already have
            // its renderer, or a null ends up in the list.
            lights.tiles = [.. set.DanceFloor.Select(tile => tile.Get<MeshRenderer>()!)];
            // AddBeams creates its objects while it is being enumerated. The spread runs it once,
            // here; enumerating it again would add a second set of beams.
            lights.beams = [.. AddBeams(room.Scene, set.StageLamps.Transform.Position)];
            lights.speakers = [Part(set.BoomBox, "Left speaker"), Part(set.BoomBox, "Right speaker"), Part(set.SpeakerTower, "Upper speaker"), Part(set.SpeakerTower, "Lower speaker")];
        });
        return disco;

        // Finds a speaker by its name, which must match the one given in the set: a missing one
        // throws here.
        static Transform Part(SceneObject whole, string name) => whole.Find(name)!.Transform;
    }

    /// <summary>One below each lamp, in its colour.</summary>
    private static IEnumerable<MeshRenderer> AddBeams(Scene scene, Vector3 lamps)
    {
        const float length = 6;
        var builder = new MeshBuilder();
        Color bright = Color.White.WithAlpha(0.42f);
        Color gone = Color.White.WithAlpha(0);
        // Widens from 0.4 at the lamp to 2.2 at the lower end, while the corner colours fade to
        // nothing. They are white, so that the tint can come from each renderer.
        builder.AddQuad(
            builder.AddCorner(new Vector3(-0.2f, 0, 0), -Vector3.UnitZ, color: bright),
            builder.AddCorner(new Vector3(0.2f, 0, 0), -Vector3.UnitZ, color: bright),
            builder.AddCorner(new Vector3(1.1f, -length, 0), -Vector3.UnitZ, color: gone),
            builder.AddCorner(new Vector3(-1.1f, -length, 0), -Vector3.UnitZ, color: gone));
        Mesh mesh = builder.Build("Beam of light");
        var material = new Material("Beam of light", Shaders.UnlitTransparent);
        for (int i = 0; i < Rooms.LampColors.Length; i++)
        {
            SceneObject beam = scene.Create("Beam");
            // Index 2 hangs in line with the lamps' middle and its neighbours 1.25 apart: five
            // colours reach from -2.5 to 2.5. Another number of colours would sit off centre.
            beam.Transform.Position = lamps + new Vector3((i - 2) * 1.25f, -0.55f, -0.35f);
            MeshRenderer light = beam.Add<MeshRenderer>(it => (it.mesh, it.SharedMaterial, it.castsShadow) = (mesh, material, false));
            // The beams share one material, so the colour goes into this renderer's overrides.
            light.Overrides.SetColor("_Color", Rooms.LampColors[i]);
            yield return light;
        }
    }

    /// <summary>What the ball's mirrors throw on the wall.</summary>
    private static ParticleSystem AddSpots(Scene scene)
    {
        SceneObject wall = scene.Create("Spots of light");
        wall.Transform.Position = new Vector3(0, 4, 5.9f);
        return wall.Add<ParticleSystem>(spots =>
        {
            // Does not play by itself; DiscoLights receives it. At speed 1.4 for 2 to 3 seconds, a
            // spot drifts 2.8 to 4.2 sideways.
            spots.SharedMaterial = EffectPictures.Soft;
            (spots.playsOnEnable, spots.loops, spots.addsLight) = (false, true, true);
            (spots.area, spots.towards, spots.spread) = (new Vector3(17, 7, 0), Vector3.UnitX, 0);
            (spots.speed, spots.lifetime, spots.ratePerSecond, spots.size) = (1.4f, (2, 3), 18, (0.3f, 0.55f));
            spots.startColors = new Gradient((0, Color.FromHex("E0559C")), (0.33f, Color.FromHex("3FA9D8")), (0.66f, Color.FromHex("D9A93C")), (1, Color.FromHex("8660E0")));
            spots.colorOverLife = new Gradient((0, Color.White.WithAlpha(0)), (0.2f, Color.White), (0.8f, Color.White), (1, Color.White.WithAlpha(0)));
        });
    }

    private static MonoSnapPeg AddSpot(SceneObject tile)
    {
        Transform spot = Place("Dance spot", new Vector3(0, 0.05f, 0));
        spot.LocalEulerAngles = new Vector3(0, 180, 0);
        // Hangs on the tile and not on the spot, whose half turn would otherwise swing it round to
        // the opposite side.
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
