/*
 * Builds the winter decorations in code and wires their components together. AddLights makes a
 * string with its wire, bulb template and nodes, AddStars fills the sky with touchable stars that
 * share one shooting star as their template, and AddSign joins a board to a NavSign. The private
 * methods make the parts. Order matters in AddLights and AddSign: the parts have to be there
 * before the step that reads them.
 */
using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <summary>Puts up what shines: strings of lights, stars to touch, and signposts from area to area.</summary>
internal static class WinterDecor
{
    private static readonly Color[] Bulbs = [Bright.Cherry, WinterFunLook.Gold, Bright.Leaf, Bright.Sky, Bright.Pink];

    /// <summary>
    /// White, because each bulb gets its own colour later through ChristmasBulb.
    /// </summary>
    private static readonly Model Glass = new("Bulb", make =>
    {
        (make.IsOffGround, make.CastsShadow, make.Finish) = (true, false, Finish.Glowing);
        make.Ball(new Vector3(0.085f, 0.11f, 0.085f), new Vector3(0, -0.1f, 0), Color.White);
    });

    private static readonly Model Pole = new("Pole of lights", make =>
    {
        make.Finish = Finish.Dull;
        make.Can(0.09f, 4, default, WinterFunLook.Cream);
        for (int i = 0; i < 7; i++)
        {
            // Seven slanted stripes from 0.3 to 3.42 up the pole. They are a little wider than the
            // pole's 0.09, else they would vanish inside it.
            make.Can(0.097f, 0.22f, new Vector3(0, 0.3f + i * 0.52f, 0), WinterFunLook.Cherry, new Vector3(0, 0, 12), round: 0.02f);
        }

        make.Ball(0.17f, new Vector3(0, 4.05f, 0), WinterFunLook.Gold);
        make.Ball(new Vector3(0.4f, 0.16f, 0.34f), new Vector3(0, 0.02f, 0), Color.White, low: WinterFunLook.Snow);
        make.Obstacle(new Vector3(0.4f, 3, 0.4f), default);
    });

    /// <summary>Over a way between points where it is fixed; it sags in between.</summary>
    public static ChristmasLights AddLights(Scene scene, params Vector3[] fixings)
    {
        // Needs two fixings or more to have a span. Each span counts for 11 bulbs, so 3 fixings
        // give 22.
        SceneObject made = scene.Create("Christmas lights");
        ChristmasLights lights = made.Add<ChristmasLights>(it =>
        {
            // A copy for each string, since GenerateNewColors shuffles the list in place and would
            // otherwise reorder the shared array.
            it.bulbColors = [.. Bulbs];
            (it.maxLightBulbs, it.bulbSpacing) = (11 * (fixings.Length - 1), 0.5f);
            it.lineRenderer = new SceneObject("Wire", made.Transform).Add<LineRenderer>(wire =>
            {
                wire.SharedMaterial = EffectPictures.Beam;
                wire.startWidth = 0.07f;
                wire.endWidth = 0.07f;
                wire.startColor = WinterFunLook.Shade;
                wire.endColor = WinterFunLook.Shade;
            });
            it.bulbsGroup = new SceneObject("Bulbs", made.Transform).Transform;
            it.christmasBulbPrefab = MakeBulb();
        });
        // The nodes come first and the bulbs second: UpdateAll reads the curve from the nodes and
        // shows only bulbs that have been made.
        AddNodes(made, lights, fixings);
        lights.InitializeLightBulbs();
        lights.UpdateAll();
        made.Add<HeardWhenTouched>();
        return lights;
    }

    public static void AddPole(Scene scene, Vector3 place) => Pole.AddTo(scene, place).AnswerTouch("sfx_knock", swing: 2);

    /// <summary>Large ones, so that a small finger finds them.</summary>
    public static void AddStars(Scene scene, WinterRoom whole)
    {
        ShootingStar falling = MakeShootingStar();
        var dice = new RandomSource(40);
        // Steps of 6.4 become 9.6 after the factor of 1.5. With up to 2 of chance either way,
        // neighbours are between 5.6 and 13.6 apart.
        for (float x = whole.Left - 4; x < whole.Right + 4; x += 6.4f)
        {
            SceneObject star = scene.Create("Star", new Vector3(x * 1.5f + dice.Range(-2f, 2f), dice.Range(9.6f, 13), 34));
            float size = dice.Range(0.9f, 1.5f);
            SpriteRenderer picture =
                star.Add<SpriteRenderer>(it =>
                    (it.sprite, it.size, it.color) =
                        (new Sprite(EffectPictures.Star.MainTexture!), new Vector2(size), Color.FromHex("FFF3C4")));
            // The radius stays the same whatever size was drawn for the picture, so small stars
            // are as easy to hit as large ones.
            Collider touch = star.Add<SphereCollider>(static ball => ball.Radius = 1.5f);
            star.Add<StarTappable>(it => (it.shootingStarPrefab, it.spriteRenderer, it.touch) = (falling, picture, touch));
        }
    }

    /// <summary>Calls the heroes to a place in another area.</summary>
    public static NavSign AddSign(WinterFunWorld world, Vector3 place, Vector3 target, Action<ModelBuilder> picture)
    {
        SceneObject made = WorkshopLook.Sign(target.X > place.X, picture).Make(null, place);
        made.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_knock");
        made.Add<InputHandler>();
        made.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, 1.1f, 0), new Vector3(1.4f, 1.5f, 0.4f)));
        NavSign sign = made.Add<NavSign>(it =>
            (it.heroCharacters, it.targetFloorMark, it.signWobbleTransform) =
                (world.Heroes, world.Mark("Signpost's place", target), made.Find("Board")!.Transform));
        // Added last, when the InputHandler and the NavSign with its board are in place, because
        // NavSign.OnWake reads both.
        world.Scene.Add(made);
        return sign;
    }

    private static void AddNodes(SceneObject made, ChristmasLights lights, Vector3[] fixings)
    {
        for (int i = 0; i < fixings.Length; i++)
        {
            // A short handle lets the wire bend sharply where it is fixed.
            lights.bezierNodes.Add(BezierNode.AddTo(made, fixings[i], new Vector3(0.05f, 0, 0)));
            // The last fixing has no next one to reach to. So 3 fixings give 5 nodes: 3 fixed and
            // 2 sagging.
            if (i == fixings.Length - 1)
            {
                break;
            }

            Vector3 way = fixings[i + 1] - fixings[i];
            // The middle hangs lower by 12 hundredths of the span, with a handle along the way
            // that keeps the sag round. A span of 10 hangs 1.2 lower, with a handle of 3.
            lights.bezierNodes.Add(BezierNode.AddTo(made, fixings[i] + way / 2 - new Vector3(0, way.Length() * 0.12f, 0), way * 0.3f));
            // A box to touch, as the wire is thin. It is turned so that its long Z side runs along
            // the span, and hangs between the straight line and the sag: for a span of 10 its
            // centre is 0.8 lower and it covers 0.4 to 1.2.
            var touch = new SceneObject("Touch", made.Transform, fixings[i] + way / 2 - new Vector3(0, way.Length() * 0.08f, 0));
            touch.Transform.Rotation = Rotations.Look(way);
            touch.Add<BoxCollider>(box => box.Size = new Vector3(0.3f, 0.8f, way.Length()));
        }
    }

    private static ChristmasBulb MakeBulb()
    {
        SceneObject made = Glass.Make();
        // At the same height as the centre of the glass ball, so the shine surrounds it.
        Halo halo = new SceneObject("Halo", made.Transform, new Vector3(0, -0.1f, 0)).Add<Halo>(it => it.size = 0.75f);
        return made.Add<ChristmasBulb>(it => (it.bulbRenderer, it.haloRenderer) = (made.GetInChildren<MeshRenderer>(), halo));
    }

    private static ShootingStar MakeShootingStar()
    {
        var made = new SceneObject("Shooting star");
        // The head is an object of its own, so it can spin and grow while the trail stays on the
        // body that flies.
        var head = new SceneObject("Head", made.Transform);
        head.Add<SpriteRenderer>(it =>
            (it.sprite, it.size, it.color) = (new Sprite(EffectPictures.Star.MainTexture!), new Vector2(1.5f), Color.FromHex("FFE9A0")));
        TrailRenderer tail = made.Add<TrailRenderer>(trail =>
        {
            (trail.SharedMaterial, trail.addsLight, trail.lifetime) = (EffectPictures.Beam, true, 0.8f);
            // ShootingStar.Fly reads this as the full width and grows the trail up to it.
            trail.startWidth = 0.9f;
            trail.endWidth = 0.04f;
            trail.startColor = WinterFunLook.Gold;
            trail.endColor = WinterFunLook.Gold.WithAlpha(0);
        });
        return made.Add<ShootingStar>(it => (it.headStarTransform, it.trail) = (head.Transform, tail));
    }
}
