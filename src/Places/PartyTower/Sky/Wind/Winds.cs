/*
 * Builds the templates of the endless sky: whirlwind, tunnel, stream, loop, bubble and foggy
 * clouds. The static models are shared, and the Make methods hang objects made from them below a
 * fresh scene object. Whatever carries a flyer also gets a box to be caught in through AddArea and
 * a wind action, and AddHost then ties source, action and activity together. The tunnel needs the
 * strictest order, since its action collects the sections and their sources from objects that must
 * already be there. The foggy clouds do without an activity and have a trigger and a touch box
 * instead.
 */
using Bravonauts.Activities;
using Bravonauts.Areas;

namespace Bravonauts.Places.PartyTower;

/// <summary>Whatever takes a flyer along or gets in its way, as templates for the endless sky.</summary>
internal static class Winds
{
    /// <summary>
    /// Stands above Swirls because static fields are filled from top to bottom, and the builders in
    /// Swirls read it.
    /// </summary>
    private static readonly Color[] Floss = [Color.FromHex("FFB8D6"), Color.FromHex("FF9CC8"), Color.FromHex("FFE3F0")];

    /// <summary>
    /// Five separate models, so that each ring can turn at its own speed. They widen upwards: layer
    /// 0 has radius 0.45 and 7 puffs, layer 4 has radius 2.13 and 15 puffs.
    /// </summary>
    private static readonly Model[] Swirls = [.. Enumerable.Range(0, 5).Select(layer => new Model("Swirl", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Finish = Finish.Dull;
        make.Detail = 0.7f;
        float radius = 0.45f + layer * 0.42f;
        int puffs = 7 + layer * 2;
        for (int i = 0; i < puffs; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * MathF.Tau / puffs);
            // The sine makes the puffs uneven without chance, so the floss looks the same each
            // time: in layer 0 they lie between 0.30 and 0.54.
            float size = 0.42f + layer * 0.05f + 0.12f * MathF.Sin(i * 2.1f);
            // One turn of a spiral, not a flat ring: the height climbs from 0 to just under 0.8.
            // Adding the layer to the colour index shifts the three pinks from ring to ring.
            make.Ball(new Vector3(size, size * 0.8f, size), new Vector3(cosine * radius, i * 0.8f / puffs, sine * radius),
                Floss[(i + layer) % Floss.Length]);
        }
    }))];

    /// <summary>Of the floss: whoever whirls there is seen.</summary>
    private const float BehindFlyer = 2.4f;

    /// <summary>
    /// Ends at -2.4, just where MakeWhirlwind puts the lowest swirl, so the two must be moved
    /// together.
    /// </summary>
    private static readonly Model Stick = new("Floss stick", make =>
    {
        make.IsOffGround = true;
        make.Turned([new(0.02f, -3.9f), new(0.16f, -2.4f), new(0, -2.4f)], default, Bright.White, round: 0.02f, sides: 14);
    });

    /// <summary>
    /// Stands in the plane of Y and Z, so one flies through it along X. MakeTunnel relies on that
    /// when it turns the hoop into the direction of the way.
    /// </summary>
    private static readonly Model Hoop = new("Wind hoop", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        for (int i = 0; i < 12; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * MathF.Tau / 12);
            make.Ball(new Vector3(0.4f, 0.34f, 0.4f), new Vector3(0, sine * 1.5f, cosine * 1.5f),
                i % 2 == 0 ? Bright.White : Color.FromHex("BDEBFF"), low: Color.FromHex("A8D0F0"));
        }
    });

    private static readonly Material Streaks = new("Wind streaks", Shaders.Sprite)
    {
        MainTexture = Dots.Picture("Wind streaks", 128, 64, static at =>
        {
            // Seven lanes across the height, each shifted by 0.37 against the one before, so that
            // the streaks don't start side by side.
            float lane = MathF.Floor(at.Y * 7);
            // The remainder wraps the shifted lane round, so left and right edge fit together when
            // the picture repeats and scrolls.
            float along = (at.X + lane * 0.37f) % 1;
            float across = MathF.Abs(at.Y * 7 - lane - 0.5f) * 2;
            // The first factor drops below zero once along passes 0.625, which leaves a gap behind
            // each streak. The second is 1 in the middle of a lane and 0 from about 0.71 of the
            // way to its edge, so lanes stay apart.
            return Color.White.WithAlpha(MathF.Max(0, MathF.Sin(along * MathF.PI * 1.6f)) * MathF.Max(0, 1 - across * 1.4f) * 0.75f);
        }, repeats: true),
    };

    /// <summary>
    /// The finish holds for the balls made after it: the large one is glass, the two highlights on
    /// its front glow.
    /// </summary>
    private static readonly Model BubbleSkin = new("Sky bubble", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Finish = Finish.Glass;
        make.Ball(5, default, Color.FromHex("DFF6FF"), low: Color.FromHex("FFC8E6"));
        make.Finish = Finish.Glowing;
        make.Ball(new Vector3(0.9f, 0.5f, 0.2f), new Vector3(-2, 2.8f, -3.4f), Bright.White, new Vector3(0, 0, 35));
        make.Ball(new Vector3(0.3f, 0.24f, 0.15f), new Vector3(-3, 1.6f, -3.4f), Bright.White);
    });

    /// <summary>
    /// The face looks towards negative Z: eyes, cheeks and mouth all sit on that side of the white
    /// balls.
    /// </summary>
    private static readonly Model BlowingCloud = new("Blowing cloud", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        Color white = Calm.Cloud;
        Color shade = Color.FromHex("A8D0F0");
        make.Ball(new Vector3(1.5f, 1.15f, 0.9f), default, white, low: shade);
        make.Ball(new Vector3(0.95f, 0.8f, 0.7f), new Vector3(-1.25f, -0.25f, 0), white, low: shade);
        make.Ball(new Vector3(0.85f, 0.75f, 0.7f), new Vector3(1.2f, -0.3f, 0), white, low: shade);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Ball(new Vector3(0.12f, 0.17f, 0.08f), new Vector3(side * 0.42f, 0.28f, -0.86f), Bright.Ink);
            make.Ball(new Vector3(0.3f, 0.26f, 0.16f), new Vector3(side * 0.72f, -0.08f, -0.74f), Color.FromHex("FFB8D6"));
        }

        make.Ball(new Vector3(0.2f, 0.2f, 0.14f), new Vector3(0, -0.2f, -0.9f), Color.FromHex("C8508A"));
    });

    /// <summary>A bubble goes along with whoever is in it.</summary>
    public static PersistentBehavioursHelper KeepBubble => new() { allowOnlyWhitelist = true, behaviourDescriptorWhitelist = [Can.Do("Bubble")] };

    /// <summary>The wind moves it, and it turns by itself.</summary>
    private static PersistentBehavioursHelper KeepAllButMoves => new() { behaviourTagBlacklist = [.. Can.Do("FreeFlightMoves").mustHaves] };

    /// <summary>Candyfloss as high as a tree, and it turns.</summary>
    public static SceneObject MakeWhirlwind()
    {
        var wind = new SceneObject("Whirlwind");
        for (int i = 0; i < Swirls.Length; i++)
        {
            // The layers lie 0.95 apart, from -2.4 to 1.4, and behind the origin. The catch area
            // stays centred on the origin, so the flyer whirls in front of the floss.
            SceneObject swirl = Swirls[i].Make(wind.Transform, new Vector3(0, i * 0.95f - 2.4f, BehindFlyer));
            // The narrow ring at the bottom turns fastest, with 190, and the widest slowest, with
            // 94.
            swirl.Add<SimpleRotater>(it => (it.onStart, it.speed, it.localAxis) = (true, 190 - i * 24, Vector3.UnitY));
        }

        Stick.Make(wind.Transform, new Vector3(0, 0, BehindFlyer));
        AddHost(wind, AddArea(wind, new Vector3(4.4f, 5, 5)), KeepBubble, wind.Add<WhirlwindActivityAction>(it =>
        {
            (it.pullInSpeed, it.rotationDuration, it.rotationAmount) = (9, 2.2f, new Vector3(0, 1440, 0));

            // No faster than the picture can follow her.
            (it.rotationEasing, it.ejectionSpeed, it.ejectionDistance) = (Ease.InOutSine, 5, 5);
            it.dizzyEffect = MakeDizzyStars();
        }));
        return wind;
    }

    /// <summary>Hoops of cloud one after the other, upwards or downwards.</summary>
    public static SceneObject MakeTunnel(float rise)
    {
        const int sections = 4;
        const float length = 4.2f;
        var tunnel = new SceneObject("Wind tunnel");
        // Nine points for four sections: start, middle and end of each, where an end is also the
        // next start. X runs from -8.4 to 8.4. With a rise of 1 the line climbs to about 2 in the
        // middle and comes down to about -0.43 at the exit; a negative rise mirrors that.
        Vector3[] line = [.. Enumerable.Range(0, sections * 2 + 1)
            .Select(i => new Vector3(i * length / 2 - sections * length / 2, rise * MathF.Sin(i * 0.42f) * 2, 0))];
        for (int i = 0; i < sections; i++)
        {
            // The section sits at its middle point, so whatever hangs below it is given relative
            // to that.
            Vector3 at = line[i * 2 + 1];
            var section = new SceneObject("Section", tunnel.Transform, at);
            Vector3 way = (line[i * 2 + 2] - line[i * 2]).Normalized();
            Hoop.Make(section.Transform).Transform.LocalRotation = Rotations.About(Vector3.UnitZ, MathF.Atan2(way.Y, way.X) * 180 / MathF.PI);
            AddArea(section, new Vector3(length, 2.6f, 3));
            var points = new SceneObject("Way", section.Transform);
            // Only start and middle, as the end is the next section's start and would be in the
            // joined path twice. The very last point of the line is left out too: the action
            // itself adds a point beyond the last one, by ejectionDistance.
            for (int point = 0; point < 2; point++)
            {
                _ = new SceneObject("Point", points.Transform, line[i * 2 + point] - at);
            }

            LineRenderer streaks = new SceneObject("Streaks", section.Transform).Add<LineRenderer>(it =>
            {
                it.SharedMaterial = Streaks;
                // Local points let the streaks go along when the tunnel is moved. All three are
                // used here, so that neighbouring streaks meet.
                it.useWorldSpace = false;
                it.startWidth = 2.6f;
                it.endWidth = 2.6f;
                it.SetPoints(line[i * 2] - at, line[i * 2 + 1] - at, line[i * 2 + 2] - at);
            });
            section.Add<WindTunnelSection>(it =>
                (it.actorSourceObject, it.pathPointParent, it.textureRend) = (section, points.Transform, streaks));
        }

        TextureScroller scroller = tunnel.Add<TextureScroller>(it => it.scrollSpeed = new Vector2(-1.3f, 0));
        OrActorSourceDecorator entrances = tunnel.Add<OrActorSourceDecorator>();
        AddHost(tunnel, entrances, KeepAllButMoves, tunnel.Add<WindTunnelActivityAction>(it =>
        {
            (it.windTunnelSectionParent, it.orActorSource, it.scroller) = (tunnel.Transform, entrances, scroller);
            // The sections must be complete by now, with their sources, and the fields above must
            // be set. This call finds the sections among the tunnel's children, and the next one
            // reads their sources from that list.
            it.PopulateTunnelSections();
            it.PopulateActorSourceDecorator();
            it.speed = 10;
            it.ejectionDistance = 5;
            it.movementEase = Ease.InOutSine;
        }));
        return tunnel;
    }

    /// <summary>A cloud with full cheeks that blows upwards.</summary>
    public static SceneObject MakeStream()
    {
        // The action blows to this height above the wind's origin; at speed 9 that takes a little
        // over a second. The gusts get between 6.3 and 13 far in their lifetime, so change them
        // along with it.
        const float reach = 11;
        var wind = new SceneObject("Wind");
        SceneObject cloud = BlowingCloud.Make(wind.Transform, new Vector3(0, -1.6f, 0.6f));
        cloud.Add<BasicObjectLocalBobbing>();
        new SceneObject("Gusts", wind.Transform, new Vector3(0, 0, 0.4f)).Add<ParticleSystem>(gusts =>
        {
            gusts.SharedMaterial = EffectPictures.Soft;
            gusts.loops = true;
            gusts.ratePerSecond = 16;
            gusts.towards = Vector3.UnitY;
            gusts.spread = (0, 5);
            gusts.radius = (0, 1);
            gusts.speed = (7, 10);
            gusts.lifetime = (0.9f, 1.3f);
            gusts.size = (0.12f, 0.26f);
            (gusts.streak, gusts.startColors) = (0.09f, new Gradient(Color.White.WithAlpha(0.8f), Color.FromHex("BDEBFF")));
        });
        AddHost(wind, AddArea(wind, new Vector3(2.4f, 2.6f, 3)), KeepAllButMoves,
            wind.Add<WindStreamActivityAction>(it => (it.speed, it.distanceFromCenter) = (9, reach)));
        return wind;
    }

    /// <summary>Once round, head first.</summary>
    public static SceneObject MakeLoop()
    {
        const int count = 12;
        const float radius = 2.6f;
        var loop = new SceneObject("Loop");
        var points = new SceneObject("Way", loop.Transform);
        // Runs up to and including count, so the thirteenth point closes the circle at the bottom,
        // where it began. Point 3 lies at (2.6, 2.6), point 6 at the top at (0, 5.2).
        for (int i = 0; i <= count; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * MathF.Tau / count);
            var at = new Vector3(sine * radius, radius - cosine * radius, 0);
            _ = new SceneObject("Point", points.Transform, at);
            // Stars at points 2 to 10 only, which keeps the entrance at the bottom free. They hang
            // below the loop and not below Way, whose children are all taken as points of the
            // path.
            if (i is > 1 and < count - 1)
            {
                Skies.Star.Make(loop.Transform, at + new Vector3(0, 0, 0.8f))
                    .Add<SimpleRotater>(it => (it.onStart, it.speed, it.localAxis) = (true, 90, Vector3.UnitY));
            }
        }

        // Leads out of the closed circle to the side; without it the flight would end where it
        // began.
        _ = new SceneObject("Point", points.Transform, new Vector3(5, 0, 0));
        AddHost(loop, AddArea(loop, new Vector3(1.6f, 1.8f, 3)), KeepBubble,
            loop.Add<WindTunnelSectionActivityAction>(it => (it.pathPointParent, it.speed) = (points.Transform, 9)));
        return loop;
    }

    /// <summary>
    /// The skin measures 5 in its model and 1.5 at this scale. Source, action and activity sit on
    /// the child Catches, beside the skin, and the action is handed the skin's transform.
    /// </summary>
    public static SceneObject MakeBubble()
    {
        const float size = 0.3f;
        var pickup = new SceneObject("Bubble pickup");
        SceneObject view = BubbleSkin.Make(pickup.Transform, scale: size);
        view.Add<FixRotation>();
        var catches = new SceneObject("Catches", pickup.Transform);
        AddHost(catches, AddArea(catches, new Vector3(2.4f)), KeepBubble, catches.Add<BubbleFlyingActivityAction>(it =>
            (it.bubbleView, it.movingToBubbleSpeed, it.enterBubbleSoundGroup) = (view.Transform, 6, "sfx_phpt_into_bubble")));
        return pickup;
    }

    /// <summary>Bursts when somebody flies into it, and whizzes off under a finger.</summary>
    public static IEnumerable<SceneObject> MakeClouds() => Skies.Clouds.Select(static look =>
    {
        // Runs only while the result is enumerated, and again for each enumeration, so going
        // through it twice makes two sets of clouds.
        var cloud = new SceneObject("Foggy cloud") { Layer = Layers.IgnoreRays };
        SceneObject view = look.Make(cloud.Transform, new Vector3(0, -0.6f, 0), scale: 1.5f);
        view.AddTouchBox(new Vector3(0, 0.5f, 0), new Vector3(3, 1.4f, 1));
        view.Add<WhizzingCloud>();
        cloud.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new Vector3(3.4f, 1.3f, 2), true));
        // The layer field takes a mask, so the layer's number is shifted into a bit: number 6
        // would give 64.
        MonoActorColliderTrigger trigger =
            cloud.Add<MonoActorColliderTrigger>(it => (it.layer, it.DoOnEnterSelf) = (1 << Layers.Named("Actors"), true));
        cloud.Add<HummeraFoggyCloud>(it => (it.colliderTrigger, it.burstParticleSystem) = (trigger, Particles.Smoke.Get<ParticleSystem>()));
        return cloud;
    });

    /// <summary>
    /// The box hangs on a child, centred on the thing, but the source goes onto the thing itself.
    /// WindTunnelSection looks for it there, and AddHost passes on the source's scene object.
    /// </summary>
    private static AreaBasedActorSource AddArea(SceneObject thing, Vector3 size)
    {
        var room = new SceneObject("Catch area", thing.Transform) { Layer = Layers.IgnoreRays };
        MonoArea area = room.Add<MonoArea>(it => it.areaCollider = room.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (size, true)));
        return thing.Add<AreaBasedActorSource>(it => it.area = area);
    }

    /// <summary>
    /// Needs an action that already sits on the thing, because the activity is given the thing as
    /// its action object. What the flyer may go on doing meanwhile is decided by keeps.
    /// </summary>
    private static void AddHost(SceneObject thing, Component source, PersistentBehavioursHelper keeps, WindActivityAction action)
    {
        (action.toCastActorSourceObject, action.castingResponse) = (source.SceneObject, thing.Add<AlwaysFalseActivityCastingResponse>());
        thing.Add<ComposableActivity>(it => (it.activityActionObject, it.allowPersistence, it.persistentBehavioursHelper) = (thing, true, keeps));

        // The sky before it takes each touch, since one flies there, and passes it on.
        thing.Add<TouchInputComponent>();
        thing.Add<AnswersTouch>(it => (it.soundGroup, it.squash) = ("sfx_Zbv_phpt_balloonhunt_windy_gust", new Vector3(0.12f, -0.16f, 0.12f)));
    }

    /// <summary>
    /// Five stars, 72 degrees apart. The inner ring turns and not the circle, so whoever places the
    /// circle doesn't get in the way of the spin.
    /// </summary>
    private static SceneObject MakeDizzyStars()
    {
        var circle = new SceneObject("Dizzy stars");
        var ring = new SceneObject("Ring", circle.Transform, new Vector3(0, 0.25f, 0));
        for (int i = 0; i < 5; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * MathF.Tau / 5);
            Skies.Star.Make(ring.Transform, new Vector3(cosine, 0, sine) * 0.62f, scale: 0.75f);
        }

        ring.Add<SimpleRotater>(it => (it.onStart, it.speed, it.localAxis) = (true, 240, Vector3.UnitY));
        return circle;
    }
}
