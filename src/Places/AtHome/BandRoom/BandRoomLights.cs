/*
 * Gives the disco's object one DiscoLights and hands it all that it drives. Air, sun, tiles and
 * speakers come from the set, while the beams and the spots of light are created here. The
 * activity has to exist already, since the component is added to its object and refers to it.
 */
namespace Bravonauts.Places.AtHome;

/// <summary>What shines and beats while the disco is on.</summary>
internal static class BandRoomLights
{
    public static void AddTo(BandRoom room, DanceActivity disco)
    {
        BandRoomSet set = room.Set;
        disco.SceneObject.Add<DiscoLights>(lights =>
        {
            lights.disco = disco;
            lights.air = set.Air;
            lights.sun = set.Sun;
            lights.spots = AddSpots(room.Scene);
            // Stays in the floor's order, so that an index here is the tile number that
            // BandRoomSet.TileColor takes.
            lights.tiles = [.. set.DanceFloor.Select(tile => tile.Get<MeshRenderer>()!)];
            // AddBeams is an iterator: its beams come into being only while this list is filled,
            // and going through it again would create more.
            lights.beams = [.. AddBeams(room.Scene, set.StageLamps.Transform.Position)];
            lights.speakers = [Part(set.BoomBox, "Left speaker"), Part(set.BoomBox, "Right speaker"),
                Part(set.SpeakerTower, "Upper speaker"), Part(set.SpeakerTower, "Lower speaker")];
        });

        // The names have to match the model's parts; if Find returns null, building the room fails
        // here.
        static Transform Part(SceneObject whole, string name) => whole.Find(name)!.Transform;
    }

    /// <summary>One below each lamp, in its colour.</summary>
    private static IEnumerable<LineRenderer> AddBeams(Scene scene, Vector3 lamps)
    {
        const float length = 6;
        const int bits = 12;
        // Thirteen points, half a unit apart, from 0 down to -6. They are local to the beam, so
        // that one array serves all of them and each line follows its object.
        Vector3[] way = [.. Enumerable.Range(0, bits + 1).Select(i => new Vector3(0, -length * i / bits, 0))];
        for (int i = 0; i < Rooms.LampColors.Length; i++)
        {
            // The offsets for i = 0 to 4 are -2.5, -1.25, 0, 1.25 and 2.5, which is centred for
            // five colours only. With the lamps at 6.45 a beam starts at 5.95 and, hanging
            // straight, ends at -0.05, just under the floor.
            SceneObject beam = scene.Create("Beam", lamps + new Vector3((i - 2) * 1.25f, -0.5f, -0.35f));
            Color color = Rooms.LampColors[i];
            yield return beam.Add<LineRenderer>(light =>
            {
                (light.SharedMaterial, light.useWorldSpace, light.addsLight) = (EffectPictures.Beam, false, true);
                (light.startWidth, light.endWidth) = (0.46f, 2.4f);
                (light.startColor, light.endColor) = (color.WithAlpha(0.62f), color.WithAlpha(0));
                light.SetPoints(way);
            });
        }
    }

    /// <summary>What the ball's mirrors throw on the wall.</summary>
    private static ParticleSystem AddSpots(Scene scene)
    {
        SceneObject wall = scene.Create("Spots of light");

        // They wander to the right, and not through the side wall.
        wall.Transform.Position = new Vector3(-2, 4, 5.9f);
        return wall.Add<ParticleSystem>(spots =>
        {
            spots.SharedMaterial = EffectPictures.Soft;
            (spots.playsOnEnable, spots.loops, spots.addsLight) = (false, true, true);
            (spots.area, spots.towards, spots.spread) = (new Vector3(12, 7, 0), Vector3.UnitX, 0);
            // With an area 12 wide around x = -2, spots start no farther right than 4. At 1.4 a
            // second for at most 3 seconds they reach 4 + 4.2 = 8.2, which is half the room's
            // width. Speed, lifetime and area have to change together.
            spots.speed = 1.4f;
            spots.lifetime = (2, 3);
            // At 18 a second and 2 to 3 seconds of life, about 45 are seen at once.
            spots.ratePerSecond = 18;
            spots.size = (0.3f, 0.55f);
            spots.startColors = new Gradient((0, Color.FromHex("E0559C")), (0.33f, Color.FromHex("3FA9D8")),
                (0.66f, Color.FromHex("D9A93C")), (1, Color.FromHex("8660E0")));
            // Fades in over the first fifth of a life and out over the last, so that no spot pops
            // up or vanishes suddenly.
            spots.colorOverLife = new Gradient((0, Color.White.WithAlpha(0)), (0.2f, Color.White), (0.8f, Color.White),
                (1, Color.White.WithAlpha(0)));
        });
    }
}
