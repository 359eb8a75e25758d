/*
 * Places the ground, the forest, the ramps and the mound at the end, and the pines and poles that
 * fall over. What stands on the ground takes its spot from Piste.At, which also shapes the ground,
 * so it follows when the slope changes. AddTo hangs the fixed things below the ground and gathers
 * the loose ones under one object. AddToppling prepares each loose one so that KnockOverObject can
 * move it during a run.
 */
namespace Bravonauts.Places.WinterSports;

/// <summary>Puts up the slope with all that stands on it.</summary>
internal static class MountainSet
{
    /// <summary>
    /// How far down each of them stands, and how far aside: where Thudd swings out. Those in front are smaller, so that one sees him.
    /// </summary>
    private static readonly (float Way, float Aside)[] InTheWay =
    [
        (13, 4.3f), (17, 4.9f), (32, -4.2f), (37, -4.6f), (52, 4.4f), (55, 3.8f), (58, 4.8f), (73, -4.3f), (78, -4.4f),
        (93, 4.4f), (98, 4.6f), (112, -4.2f), (116, -4.7f), (132, 4.1f), (135, 4.9f), (139, 4.4f), (153, -4.4f), (158, -4.3f),
    ];

    /// <summary>Where pines may land, from where they stood.</summary>
    private static readonly (float Way, float Aside)[] Landings = [(4, 1.4f), (6, 2.2f), (7.5f, 1)];

    /// <summary>Poles stay behind: one that flew along would hide the skier's face.</summary>
    private static readonly (float Way, float Aside)[] LandingsOfPoles = [(0.4f, 1.3f), (1.1f, 1.8f), (-0.6f, 1.6f)];

    /// <returns>The object above all that can be knocked over.</returns>
    public static SceneObject AddTo(Scene scene)
    {
        SceneObject mountain = MountainModels.Ground.AddTo(scene, Piste.Top);
        // The list is complete before the loop starts, so Forest, which yields its things one by
        // one, has run to its end by then.
        foreach (SceneObject thing in (IEnumerable<SceneObject>)[.. Forest(scene),
            .. Piste.Ramps.Select(ramp => MountainModels.Ramp.AddTo(scene, Piste.At(ramp, 0), Turn))])
        {
            thing.Transform.SetParent(mountain.Transform);
        }

        SceneObject loose = scene.Create("To knock over", mountain.Transform);
        foreach ((float way, float aside) in InTheWay)
        {
            AddToppling(loose, MountainModels.Pine, way, aside, aside < 0 ? 0.62f : 1.05f, Traits.Thudd, tip: 84, leap: 2.2f, Landings);
        }

        Model[] poles = [MountainModels.Gate(WinterLook.Red), MountainModels.Gate(Bright.Blue)];
        // Twelve poles, 13 apart, at ways 8 to 151: red ones behind the middle line at 2.7, blue
        // ones before it at -2.5.
        for (int i = 0; i < 12; i++)
        {
            // Where the others turn.
            AddToppling(loose, poles[i % 2], 8 + i * 13, i % 2 == 0 ? 2.7f : -2.5f, 1, Skiers.Skier, tip: 70, leap: 0.9f, LandingsOfPoles);
        }

        return loose;
    }

    /// <summary>
    /// Degrees about the upright axis that take a model's +z to Piste.Down, here about 118, so that
    /// ramps throw down the slope. It turns only; it doesn't tilt with the slope.
    /// </summary>
    private static float Turn => float.RadiansToDegrees(MathF.Atan2(Piste.Down.X, Piste.Down.Z));

    private static IEnumerable<SceneObject> Forest(Scene scene)
    {
        // Trees and heaps draw from the same dice, so one more draw for a tree also changes the
        // heaps after it.
        var dice = new RandomSource(4);
        for (int i = 0; i < 84; i++)
        {
            float way = -8 + i * 2.35f;
            // Every third tree stands near the track, at 8 to 11, and the rest fill the depth up
            // to 27. All are behind the middle line, so none hides the run.
            float aside = i % 3 == 0 ? dice.Range(8f, 11f) : dice.Range(12f, 27f);
            yield return Trees.SnowyPines[i % 2].AddTo(scene, Piste.At(way, aside), dice.Range(-30f, 30f), dice.Range(0.8f, 1.35f));
        }

        for (int i = 0; i < 26; i++)
        {
            yield return WinterThings.SnowHeaps[i % 2]
                .AddTo(scene, Piste.At(3 + i * 7.1f, i % 2 == 0 ? dice.Range(6f, 7.5f) : dice.Range(-7.2f, -5.6f)),
                    dice.Range(-30f, 30f), dice.Range(0.7f, 1.2f));
        }

        yield return MountainModels.Mound.AddTo(scene, Piste.At(Piste.Length + 4, 0), 0, 1.8f);
    }

    /// <param name="who">Who has it can knock it over.</param>
    /// <param name="leap">How high it flies.</param>
    private static void AddToppling(SceneObject parent, Model model, float way, float aside, float size, Trait who, float tip, float leap,
        (float Way, float Aside)[] landings)
    {
        SceneObject place = new("Loose", parent.Transform) { Layer = Layers.IgnoreRays };
        place.Transform.Position = Piste.At(way, aside);
        // Only the view tumbles. The trigger box and the landing spots hang from the place and
        // stay where they are.
        SceneObject view = model.Make(place.Transform);
        // The box isn't scaled along, so a small pine in front is hit as easily as a big one.
        view.Transform.LocalScale = new Vector3(size);
        place.Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new Vector3(0, 0.8f, 0), new Vector3(1.1f, 2, 1.1f), true));
        place.Add<KnockOverObject>(it =>
        {
            (it.objectView, it.thuddTrait) = (view.Transform, who);
            it.fallDirection = aside > 0 ? FallDirection.FallRight : FallDirection.FallLeft;
            (it.rotateRangeX, it.rotateRangeY) = (new Vector2(tip, tip + 25), new Vector2(-60, 60));
            (it.jumpPower, it.jumpSpeed) = (leap, 0.7f);
            // Landings lie further down and further out on the same side: a pine at (13, 4.3) with
            // (4, 1.4) lands at (17, 5.7), one at (32, -4.2) at (36, -5.6). With an aside of 0 the
            // sign is 0 too, and it would land on the middle line.
            it.landingZone = [.. landings.Select(on =>
            {
                SceneObject spot = new("Landing", place.Transform);
                spot.Transform.Position = Piste.At(way + on.Way, aside + MathF.Sign(aside) * on.Aside);
                return spot.Transform;
            })];
            // Stays quiet until KnockOverObject plays it at the end of the tumble, and isn't
            // destroyed then, so it can play in later runs.
            it.snowExplosion = view.AddParticles("Snow", new Vector3(0, 0.5f, 0), static snow =>
            {
                Particles.MakePuffs(snow);
                (snow.playsOnEnable, snow.loops, snow.destroysItself) = (false, false, false);
            });
        });
    }
}
