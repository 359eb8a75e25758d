/*
 * Makes the templates of seven bricks that answer a tap. Each factory calls Make with two
 * callbacks: the first shapes the model, the second gets the object of the brick's shell and adds
 * the components that react. The two are tied together by the names of parts, such as "Face" or
 * "Wheel", which the second looks up with Find. Particle effects are shared static fields that the
 * templates refer to. All builds its list at the first read and returns the same templates from
 * then on.
 */
using System.Numerics;
using Bravonauts.BrickBuilding;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Sounds;
using Bravonauts.TapToys;

namespace Bravonauts.Content.Kits;

/// <summary>Bricks that do something when they are tapped. They are built with like all others, and have colours of their own.</summary>
public static class SpecialBricks
{
    /// <summary>Half a brick's depth: towards the child.</summary>
    private const float Front = -BrickKind.Depth * BrickGrid.Stud / 2;

    /// <summary>How long the snowman draws breath.</summary>
    private const float SecondsOfSniff = 0.75f;

    private static readonly ParticleSystem Snow = Effect("Snow", snow =>
    {
        snow.SharedMaterial = EffectPictures.Soft;
        // The only burst comes at 0.75 seconds, so the effect has to run longer than that, here
        // 0.85.
        snow.duration = SecondsOfSniff + 0.1f;
        snow.bursts = [new ParticleBurst((34, 40), At: SecondsOfSniff)];
        // Negative z points towards the child, as with Front, so the snow flies out of the
        // picture.
        snow.towards = new Vector3(0, 0.25f, -1);
        snow.spread = (0, 32);
        snow.speed = (2, 6);
        snow.drag = 3;
        (snow.gravity, snow.lifetime, snow.size) = (0.12f, (0.8f, 1.6f), (0.1f, 0.26f));
        snow.startColors = new Gradient(Color.White, Color.FromHex("D6ECFF"));
    });

    private static readonly ParticleSystem Sparks = Effect("Sparks", sparks =>
    {
        sparks.SharedMaterial = EffectPictures.Twinkle;
        sparks.bursts = [new ParticleBurst((4, 6))];
        (sparks.towards, sparks.spread, sparks.speed) = (new Vector3(0, 0.4f, -1), (0, 80), (1, 2.4f));
        sparks.gravity = 0.5f;
        sparks.lifetime = (0.25f, 0.5f);
        sparks.size = (0.14f, 0.3f);
        sparks.rotation = (0, 90);
        sparks.startColors = new Gradient(Color.FromHex("C8FF5A"), Color.FromHex("7CF5FF"));
    });

    private static readonly ParticleSystem Threads = Effect("Threads", threads =>
    {
        threads.SharedMaterial = EffectPictures.Ring;
        threads.duration = 0.4f;
        // Nine rings in three groups, the last at 0.24 seconds, well within the duration of 0.4.
        threads.bursts = [new ParticleBurst(3), new ParticleBurst(3, At: 0.12f), new ParticleBurst(3, At: 0.24f)];
        threads.towards = new Vector3(0, 0.5f, -1);
        threads.spread = (0, 26);
        threads.speed = (3, 5);
        threads.drag = 2.5f;
        (threads.lifetime, threads.size) = ((0.6f, 0.9f), (0.3f, 0.55f));
        threads.startColors = new Gradient(Bright.Tangerine, Bright.Sun);
        // Rings swell to 1.3 times their size at 60 percent of their life and then shrink to
        // nothing, so they need no fading.
        threads.sizeOverLife = Curve.Through((0, 0.3f), (0.6f, 1.3f), (1, 0));
    });

    private static readonly ParticleSystem Whiff = Effect("Whiff", whiff =>
    {
        whiff.SharedMaterial = EffectPictures.Soft;
        whiff.bursts = [new ParticleBurst((8, 10))];
        // Rises: it starts upwards, and the negative gravity below keeps it from sinking.
        whiff.towards = Vector3.UnitY;
        whiff.spread = (10, 60);
        whiff.speed = (0.6f, 1.6f);
        whiff.drag = 2;
        (whiff.gravity, whiff.lifetime, whiff.size) = (-0.1f, (0.8f, 1.4f), (0.3f, 0.6f));
        whiff.startColors = new Gradient(Color.FromHex("B9E36A").WithAlpha(0.8f), Color.FromHex("8CC94A").WithAlpha(0.8f));
        // Only the alpha changes here, so each puff keeps its own green while it fades out.
        whiff.colorOverLife = new Gradient(Color.White, Color.White.WithAlpha(0));
    });

    /// <summary>Templates, made when they are first needed.</summary>
    public static IReadOnlyList<SceneObject> All => field ??= [BoomBox(), Snowman(), Spark(), Yarn(), Cushion(), Present(), Frog()];

    /// <summary>Plays, jumps to its own beat, and calms down by itself.</summary>
    private static SceneObject BoomBox() => Make("BoomBox", columns: 4, rows: 4, make =>
    {
        // Width and height repeat the columns and rows given to Make. Those determine the profile,
        // these what is seen, so change both together. The same holds for the other bricks.
        make.Brick(4, BrickKind.Depth, 4, default, Bright.Cherry);
        make.Block(new Vector3(0.5f, 0.2f, 0.05f), new Vector3(0, 0.58f, Front), Bright.Cream, round: 0.03f);
        for (int i = 0; i < 3; i++)
        {
            // Three knobs at x -0.15, 0 and 0.15, of which the middle one is yellow.
            make.Cutout(Outlines.Circle(0.05f, 12), 0.08f, new Vector3((i - 1) * 0.15f, 0.16f, Front),
                i == 1 ? Bright.Sun : Bright.Teal, round: 0.02f);
        }

        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            Vector3 middle = new(side * 0.5f, 0.42f, Front);
            make.Cutout(Outlines.Circle(0.26f), 0.08f, middle, Bright.Ink, round: 0.02f);
            make.Ball(new Vector3(0.17f, 0.17f, 0.08f), middle, Bright.Sun);
            // Lies 0.06 nearer to the child than the yellow cone, which would otherwise cover it.
            make.Ball(new Vector3(0.07f, 0.07f, 0.05f), middle - new Vector3(0, 0, 0.06f), Bright.Ink);
        }
    }, box =>
    {
        const float beat = 0.5f;
        GhettoBlasterBrick player = box.Add<GhettoBlasterBrick>(it =>
            (it.particles, it.autoOffDelay) = (box.AddParticles("Notes", new Vector3(0, 1, Front), static notes =>
            {
                Particles.MakeNotes(notes);
                // Set after MakeNotes, so that this rate is the one that holds.
                notes.ratePerSecond = 3;
            }), 16));
        // A little wider and lower at each beat. It must sit on the same object as the player,
        // since the timer's callback looks for it there.
        box.Add<PunchTransform>(it => (it.type, it.randomise, it.punchValue) = (PunchType.Scale, false, new Vector3(0.06f, -0.1f, 0)));
        box.Add<TimedEvent>(it =>
        {
            (it.repeating, it.timerValue) = (true, beat);
            it.onTimerComplete.Call(player, static playing =>
            {
                // The timer goes on every half second whether or not music plays, so each beat has
                // to ask first.
                if (playing.IsPlaying.Value)
                {
                    playing.Get<PunchTransform>()!.Punch();
                }
            });
        });
    });

    /// <summary>Draws a deep breath and sneezes snow at whoever looks on.</summary>
    private static SceneObject Snowman() => Make("Snowman", columns: 3, rows: 4, static make =>
    {
        make.Brick(3, BrickKind.Depth, 4, default, Bright.White);
        // A part of its own, so that the face can move while the brick stays where it is. The name
        // must match the Find below.
        make.Part("Face", new Vector3(0, 0.5f, Front), static face =>
        {
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                face.Ball(new Vector3(0.075f, 0.09f, 0.04f), new Vector3(side * 0.23f, 0.15f, 0), Bright.Ink);
                face.Ball(new Vector3(0.09f, 0.06f, 0.02f), new Vector3(side * 0.38f, -0.06f, 0.005f), Bright.Rose);
            }

            // The nose sticks out 0.42 towards the child and narrows from 0.09 to 0.02.
            face.Rod(default, new Vector3(0, 0.02f, -0.42f), 0.09f, Bright.Tangerine, endRadius: 0.02f);
            for (int i = -2; i <= 2; i++)
            {
                // The square of i bends the row into a smile: the middle dot is at -0.24, the
                // outer ones, at x -0.2 and 0.2, at -0.152.
                face.Ball(0.035f, new Vector3(i * 0.1f, -0.24f + i * i * 0.022f, 0), Bright.Ink);
            }
        });
    }, man =>
    {
        Transform face = man.Find("Face")!.Transform;
        man.Add<SpecialBrickTapAndPrompt>();
        man.Add<SnowManFaceBrick>(it =>
        {
            it.tweenTarget = face;
            // The snow comes from the face, the same part that moves.
            it.vfxLocator = face;
            it.vfxPrefab = Snow;
            // The same constant times the burst in Snow. Change it there, and the sneeze and the
            // snow move together.
            it.explosionSfxDelay = SecondsOfSniff;
            (it.promptSoundMap, it.onTapSoundMap, it.explosionSoundMap) =
                (Sound("sfx_snowman_hum"), Sound("sfx_snowman_sniff"), Sound("sfx_snowman_sneeze"));
            (it.tapVibrato, it.promptVibrato) = (5, 3);
        });
    });

    /// <summary>Its wheel jumps on, and lightning crackles over it.</summary>
    private static SceneObject Spark() => Make("Spark", columns: 3, rows: 3, static make =>
    {
        make.Brick(3, BrickKind.Depth, 3, default, Bright.Grape);
        make.Cutout(Outlines.Circle(0.31f), 0.06f, new Vector3(0, 0.36f, Front), Bright.Ink, round: 0.02f);
        make.Part("Wheel", new Vector3(0, 0.36f, Front - 0.04f), static wheel =>
        {
            // Three equal blades, turned by 0, 120 and 240 degrees about the wheel's middle.
            for (int i = 0; i < 3; i++)
            {
                wheel.Within(default, new Vector3(0, 0, i * 120),
                    () => wheel.Cutout([new(0.03f, 0.06f), new(0.13f, 0.06f), new(0.04f, 0.27f), new(0.05f, 0.14f), new(-0.05f, 0.14f)],
                        0.05f, default, Bright.Lime, round: 0.012f));
            }

            wheel.Ball(new Vector3(0.06f, 0.06f, 0.04f), default, Bright.Sun);
        });
        // Kept apart from the shell because its renderer is handed over by itself as the decal.
        make.Part("Lightning", new Vector3(0, 0.36f, Front - 0.05f), static flash =>
        {
            flash.Finish = Finish.Glowing;
            Color light = Color.FromHex("E9FFB0");
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                for (int i = 0; i < 4; i++)
                {
                    // Each rod begins where the one before ended, which gives a zigzag. On the
                    // right the first goes from (0.56 - 0.12, 0.32) to (0.56, 0.16), the second
                    // from there back to (0.44, 0).
                    flash.Rod(new Vector3(side * (0.44f + i % 2 * 0.12f), 0.32f - i * 0.16f, 0),
                        new Vector3(side * (0.56f - i % 2 * 0.12f), 0.16f - i * 0.16f, 0), 0.022f, light);
                }
            }
        });
    }, spark =>
    {
        // Serves both as the icon and as the place where sparks appear.
        Transform wheel = spark.Find("Wheel")!.Transform;
        spark.Add<SpecialBrickTapAndPrompt>();
        spark.Add<ThuddRadioactiveBrick>(it =>
        {
            (it.radioactiveIcon, it.sparksLocator, it.electricityDecal) = (wheel, wheel, spark.Find("Lightning")!.Get<Renderer>());
            (it.clickVfxPrefab, it.sparksRadius) = (Sparks, new Vector2(0.5f, 0.4f));
            (it.promptSoundMap, it.onTapSoundMap) = (Sound("sfx_spark_crackle"), Sound("sfx_spark_zap"));
        });
    });

    /// <summary>Two balls of yarn that glow and throw loops.</summary>
    private static SceneObject Yarn() => Make("Yarn", columns: 3, rows: 3, static make =>
    {
        make.Brick(3, BrickKind.Depth, 3, default, Bright.Teal);
        foreach ((string name, Vector3 place,
            float size) in (ReadOnlySpan<(string, Vector3, float)>)[("Large ball", new(-0.16f, 0.38f, Front), 0.25f),
            ("Small ball", new(0.34f, 0.22f, Front), 0.15f)])
        {
            // Each ball is modelled around its own origin, so that scaling it later leaves it in
            // its place.
            make.Part(name, place, ball =>
            {
                ball.Finish = Finish.Dull;
                ball.Ball(new Vector3(size, size, size * 0.6f), default, Bright.Tangerine);
                // Three strands across the ball, tilted by -35, 20 and 75 degrees.
                for (int i = -1; i <= 1; i++)
                {
                    // The strand bulges forward to 0.64 of the size, just beyond the ball's own
                    // 0.6, so it lies on the surface and does not vanish inside.
                    ball.Within(default, new Vector3(0, 0, i * 55 + 20),
                        () => ball.Tube([new(-size, 0, 0), new(-size * 0.6f, size * 0.18f, -size * 0.5f),
                            new(0, size * 0.25f, -size * 0.64f), new(size * 0.6f, size * 0.18f, -size * 0.5f), new(size, 0, 0)],
                            size * 0.1f, Bright.Sun));
                }
            });
        }
    }, yarn =>
    {
        Transform ball = yarn.Find("Large ball")!.Transform;
        // The large ball reaches 0.15 forward from Front, so at 0.3 the glow lies before both
        // balls.
        SceneObject glow = new("Glow", yarn.Transform, new Vector3(0, 0.36f, Front - 0.3f));
        glow.Transform.LocalScale = new Vector3(2.6f);
        yarn.Add<SpecialBrickTapAndPrompt>();
        yarn.Add<KippoWebBrick>(it =>
        {
            (it.webDecalScalerTop, it.webDecalScalerBtm, it.webVfxLocator) = (ball, yarn.Find("Small ball")!.Transform, ball);
            // Starts fully transparent: nothing is seen of the glow until its alpha is raised.
            it.glowSprite = glow.Add<SpriteRenderer>(light =>
                (light.sprite, light.color) = (new Sprite(EffectPictures.Soft.MainTexture!), Bright.Sun.WithAlpha(0)));
            (it.webVfxPrefab, it.promptVfxPrefab) = (Threads, Particles.Sparkle.Get<ParticleSystem>());
            (it.promptSoundMap, it.onTapSoundMap) = (Sound("sfx_yarn_pull"), Sound("sfx_yarn_shoot"));

            // A soft swell and a slow end, in place of a flicker.
            (it.glowEaseIn, it.glowEaseOut) = (Ease.OutCubic, Ease.InOutSine);
        });
    });

    /// <summary>Excuse me!</summary>
    private static SceneObject Cushion() => Make("Cushion", columns: 4, rows: 2, static make =>
    {
        make.Brick(4, BrickKind.Depth, 2, default, Bright.Pink);
        make.Ball(new Vector3(0.62f, 0.17f, 0.09f), new Vector3(0, 0.24f, Front), Bright.Rose);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Eyelids: the middle of each curve hangs 0.04 below its ends, so the eyes look shut.
            make.Tube([new(side * 0.3f, 0.3f, Front - 0.08f), new(side * 0.22f, 0.26f, Front - 0.09f),
                new(side * 0.14f, 0.3f, Front - 0.09f)], 0.018f, Bright.Ink);
        }

        make.Ball(new Vector3(0.05f, 0.04f, 0.03f), new Vector3(0, 0.18f, Front - 0.09f), Bright.Ink);
    }, static cushion => AddEffects(cushion, Whiff, "sfx_Zbv_character_farts"));

    /// <summary>
    /// Has no script of its own: confetti and sound both come from AddEffects, as with the cushion
    /// and the frog.
    /// </summary>
    private static SceneObject Present() => Make("Present", columns: 2, rows: 3, static make =>
    {
        make.Brick(2, BrickKind.Depth, 3, default, Bright.Blue);
        make.Block(new Vector3(0.14f, 0.7f, 0.05f), new Vector3(0, 0, Front), Bright.Sun, round: 0.015f);
        // A little thinner than the upright ribbon, 0.04 against 0.05, so that their fronts do not
        // share one plane where they cross.
        make.Block(new Vector3(0.8f, 0.14f, 0.04f), new Vector3(0, 0.3f, Front), Bright.Sun, round: 0.015f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Multiplying by side mirrors both the place and the tilt of the two loops of the bow.
            make.Ball(new Vector3(0.15f, 0.09f, 0.06f), new Vector3(side * 0.14f, 0.42f, Front - 0.04f), Bright.Cherry, new Vector3(0, 0, side * 24));
        }

        make.Ball(0.07f, new Vector3(0, 0.37f, Front - 0.05f), Bright.Cherry);
    }, static present => AddEffects(present, Particles.Confetti.Get<ParticleSystem>()!, "sfx_flourish"));

    private static SceneObject Frog() => Make("Frog", columns: 3, rows: 2, static make =>
    {
        make.Brick(3, BrickKind.Depth, 2, default, Bright.Leaf);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Ball(new Vector3(0.13f, 0.13f, 0.09f), new Vector3(side * 0.3f, 0.34f, Front), Bright.White);
            // The pupils sit 0.02 further in than the whites and 0.07 further forward, so they
            // stay visible and look slightly inwards.
            make.Ball(new Vector3(0.06f, 0.07f, 0.04f), new Vector3(side * 0.28f, 0.33f, Front - 0.07f), Bright.Ink);
        }

        // The corners are 0.09 higher than the middle, which makes it smile.
        make.Tube([new(-0.34f, 0.17f, Front), new(0, 0.08f, Front - 0.01f), new(0.34f, 0.17f, Front)], 0.025f, Bright.Ink);
    }, static frog => AddEffects(frog, Particles.Splash.GetInChildren<ParticleSystem>()!, "sfx_frog"));

    /// <param name="author">Gets the part that a finger taps.</param>
    private static SceneObject Make(string name, int columns, int rows, Action<ModelBuilder> look, Action<SceneObject> author)
    {
        SceneObject template = new BrickKind(name, BrickKind.ProfileOfBlock(columns, rows), look).MakeTemplate();
        // Components go on the shell's object, not on the template's root, but it is the root that
        // is returned, as that carries the BuildYourOwnBrick.
        SceneObject body = template.Get<BuildYourOwnBrick>()!.shellRenderer!.SceneObject;
        body.Add<SquashOnTap>();
        body.Add<SoundComponent>();
        // Comes last, so that what it adds finds the squash and the sound component already there.
        author(body);
        return template;
    }

    private static void AddEffects(SceneObject brick, ParticleSystem particles, string sound)
    {
        // A child of the brick, so that the particles start from it wherever it is moved. The
        // height of 0.55 is the same for all bricks that use this.
        SceneObject top = new("Top", brick.Transform, new Vector3(0, 0.55f, 0));
        brick.Add<BapBrickOnClickEffects>(it => (it.particles, it.particleSpawnPoint, it.sound) = (particles, top.Transform, sound));
    }

    private static SoundMapSo Sound(string group) => new() { Name = group, soundGroup = group };

    /// <summary>
    /// Each effect gets an object of its own, outside any brick, so several bricks can refer to it.
    /// </summary>
    private static ParticleSystem Effect(string name, Action<ParticleSystem> author) => new SceneObject(name).Add<ParticleSystem>(author);
}
