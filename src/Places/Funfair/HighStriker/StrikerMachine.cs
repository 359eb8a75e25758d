/*
 * Builds the machine from code. Look describes the body with its named parts, and AddTo places it,
 * adds touch boxes and lamps, then finds the parts by name and hands them to the controllers of
 * lamps, puck and bell. The names given in Look, AddPuck and the clip must therefore match those
 * that are looked up. Lamps come before the controllers, since the lamp controller and the puck
 * both need them. SecondsPerLamp goes to all three controllers and keeps light, puck and bell in
 * time.
 */
using Bravonauts.InView;
using BulkaValorix.VFX;

namespace Bravonauts.Places.Funfair;

/// <summary>A giraffe with a bell for a hat. Its spots are the lamps, and the puck runs up its neck.</summary>
internal static class StrikerMachine
{
    /// <summary>In front of the neck.</summary>
    public static readonly Vector3 Plate = new(0, 0.16f, -1.35f);

    /// <summary>
    /// The highest lamp sits at 0.95 + 7 * 0.46 = 4.17, below Top at 4.6. With more lamps or wider
    /// gaps, NeckHeight has to grow too.
    /// </summary>
    private const int Lamps = 8;
    private const float FirstLamp = 0.95f;
    private const float BetweenLamps = 0.46f;
    private const float NeckHeight = 4.75f;
    private const float SecondsPerLamp = 0.09f;
    /// <summary>
    /// StrikeActivity times the sound of the lamps going out by its own resetTime of 2.5, so the
    /// two should change together.
    /// </summary>
    private const float SecondsLit = 2.3f;

    private static readonly Color Fur = Color.FromHex("F2B62C");
    private static readonly Color Spot = Color.FromHex("A8443E");
    private static readonly Color Lit = Color.FromHex("FFFBE4");

    /// <summary>Two different ones are enough to look like many.</summary>
    private static readonly Sprite[] Spots = [MakeSpot(0.4f), MakeSpot(2.2f)];
    /// <summary>
    /// Fades evenly from 0.8 in the middle to nothing at the rim: halfway out it is 0.4.
    /// </summary>
    private static readonly Sprite Halo =
        new(Dots.Stencil("Halo of a spot", 64, static place => MathF.Max(0, 1 - place.Length()) * 0.8f), pixelsPerUnit: 64);

    private static readonly AnimatorController Shaking = MakeShaking();

    /// <summary>
    /// Static fields are filled from top to bottom, so Plate and the colours stand above the model
    /// that uses them.
    /// </summary>
    private static readonly Model Look = new("High striker", make =>
    {
        make.Can(0.95f, 0.14f, new Vector3(0, 0, 0.05f), FunfairLook.Plum, round: 0.06f);
        make.Cutout([new(-0.48f, 0), new(0.48f, 0), new(0.33f, NeckHeight), new(-0.33f, NeckHeight)], 0.34f,
            new Vector3(0, 0.1f, 0), Fur, round: 0.09f);
        // Eleven spots along one edge of the neck: from the first to the last, height goes from
        // 0.75 to 4.75 and x from 0.52 to 0.375, following the outline as it narrows from 0.48 to
        // 0.33.
        for (int i = 0; i < 11; i++)
        {
            make.Ball(new Vector3(0.1f, 0.2f, 0.13f), new Vector3(0.52f - i * 0.0145f, 0.75f + i * 0.4f, 0.04f), Spot, new Vector3(0, 0, -24));
        }

        AddHead(make);
        // The part begins on the ground, 0.16 below Plate, and its discs get smaller as they are
        // stacked.
        make.Part("Plate", Plate - new Vector3(0, 0.16f, 0), plate =>
        {
            plate.Can(0.72f, 0.12f, default, FunfairLook.Plum, round: 0.05f);
            plate.Can(0.58f, 0.1f, new Vector3(0, 0.07f, 0), FunfairLook.Brick, round: 0.04f);
            plate.Can(0.3f, 0.1f, new Vector3(0, 0.085f, 0), FunfairLook.Cream, round: 0.03f);
        });
        // This height is where the puck rests: SleepyPuck reads it on waking and returns to it
        // after each climb. Its depth of -0.36 keeps it in front of the lamps at -0.2.
        make.Part("Puck", new Vector3(0, 0.48f, -0.36f), AddPuck);
        // Three nested parts, so that movements add up instead of overwriting each other: Alarm
        // carries the animator and the touch, the clip moves Bell, and the alarm controller gets
        // Brick.
        make.Part("Alarm", new Vector3(0, NeckHeight + 0.62f, -0.02f),
            alarm => alarm.Part("Bell", default, bell => bell.Part("Brick", default, brick =>
        {
            brick.Turned([new(0.62f, 0), new(0.56f, 0.07f), new(0.4f, 0.18f), new(0.33f, 0.44f), new(0.08f, 0.56f)], default,
                FunfairLook.Sun, round: 0.05f);
            brick.Ball(0.1f, new Vector3(0, 0.6f, 0), FunfairLook.Brick);
            brick.Ball(0.1f, new Vector3(0, -0.03f, -0.1f), Bright.Toffee);
        })));
        // The puck's goal when a blow reaches the last lamp or beyond. SleepyPuck compares local
        // heights, so Top, the lamps and the puck need the same parent.
        make.Spot("Top", new Vector3(0, NeckHeight - 0.15f, -0.36f));
        make.Obstacle(new Vector3(1.5f, 0.6f, 0.8f), new Vector3(0, 0, 0.05f));
    });

    /// <summary>Answers with its lamps, its bell and its puck: <c>machine.Get&lt;HighStrikerLampController&gt;()</c> and so on, below it.</summary>
    public static SceneObject AddTo(Scene scene, Vector3 place)
    {
        SceneObject machine = Look.AddTo(scene, place);
        machine.AddTouchBox(new Vector3(0, 2.3f, -0.1f), new Vector3(1.25f, 4.6f, 0.6f));
        machine.AddTouchBox(Plate, new Vector3(1.5f, 0.5f, 1.1f));
        machine.Add<StaysInSight>();
        machine.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_striker_tap");
        // Made from the bottom up, the order in which SleepyPuck picks its goal by index.
        List<GlowController> lamps = [.. Enumerable.Range(0, Lamps).Select(i => AddLamp(machine, i))];
        machine.Add<HighStrikerLampController>(it => (it.lamps, it.interval, it.resetTime) = (lamps, SecondsPerLamp, SecondsLit));
        machine.Find("Puck")!.Add<SleepyPuck>(it =>
        {
            (it.lamps, it.top) = ([.. lamps.Select(static lamp => lamp.Transform)], machine.Find("Top")!.Transform);
            (it.mouth, it.lids, it.plate) = (machine.Find("Mouth")!.Transform, machine.Find("Lids"), machine.Find("Plate")!.Transform);
            it.secondsPerLamp = SecondsPerLamp;
        });
        SceneObject alarm = machine.Find("Alarm")!;
        alarm.AddTouchBox(new Vector3(0, -0.2f, 0), new Vector3(1.4f, 1.5f, 0.7f));
        alarm.AnswerTouch("sfx_star", swing: 9);
        alarm.Add<Animator>(it => it.controller = Shaking);
        // The bell waits 0.09 * 8 = 0.72 seconds, just as long as the puck takes to climb to the
        // top.
        alarm.Add<HighStrikerAlarmController>(it =>
        {
            (it.alarmBrick, it.stars) = (machine.Find("Brick")!.Transform, Particles.Stars.Get<ParticleSystem>());
            (it.initialDelay, it.force, it.duration) = (SecondsPerLamp * Lamps, 30, 1.6f);
        });
        return machine;
    }

    private static void AddHead(ModelBuilder make)
    {
        const float height = NeckHeight + 0.22f;
        make.Ball(new Vector3(0.46f, 0.42f, 0.38f), new Vector3(0, height, 0), Fur);
        make.Ball(new Vector3(0.36f, 0.25f, 0.3f), new Vector3(0, height - 0.17f, -0.3f), FunfairLook.Cream);
        // Runs once for each side; multiplying x and the tilt by -1 or 1 mirrors ears, eyes and
        // nostrils.
        foreach (float side in (float[])[-1, 1])
        {
            make.Ball(new Vector3(0.24f, 0.11f, 0.07f), new Vector3(side * 0.6f, height + 0.13f, 0.05f), Fur, new Vector3(0, 0, side * 20));
            make.Ball(new Vector3(0.14f, 0.16f, 0.08f), new Vector3(side * 0.2f, height + 0.14f, -0.33f), Bright.White);
            make.Ball(new Vector3(0.075f, 0.09f, 0.05f), new Vector3(side * 0.18f, height + 0.1f, -0.4f), Bright.Ink);
            make.Ball(0.035f, new Vector3(side * 0.11f, height - 0.12f, -0.58f), Spot);
        }
    }

    private static void AddPuck(ModelBuilder puck)
    {
        puck.IsOffGround = true;
        puck.Ball(new Vector3(0.36f, 0.29f, 0.15f), default, FunfairLook.Brick);
        puck.Ball(new Vector3(0.4f, 0.07f, 0.17f), new Vector3(0, -0.2f, 0), FunfairLook.Plum);
        foreach (float side in (float[])[-1, 1])
        {
            puck.Ball(new Vector3(0.09f, 0.1f, 0.05f), new Vector3(side * 0.13f, 0.08f, -0.13f), Bright.White);
            puck.Ball(new Vector3(0.045f, 0.055f, 0.03f), new Vector3(side * 0.12f, 0.07f, -0.17f), Bright.Ink);
        }

        // A part of its own because SleepyPuck scales it for the yawn: 0.075 by 0.022 becomes
        // about 0.094 by 0.075, from a line to an open mouth.
        puck.Part("Mouth", new Vector3(0, -0.08f, -0.15f), mouth => mouth.Ball(new Vector3(0.075f, 0.022f, 0.02f), default, Bright.Ink));
        // Each lid is a little larger than the white of the eye and sits at the same spot, so it
        // covers it when shown. SleepyPuck switches the whole part on and off, and IsAsleep reads
        // that state.
        puck.Part("Lids", default, lids =>
        {
            foreach (float side in (float[])[-1, 1])
            {
                lids.Ball(new Vector3(0.11f, 0.115f, 0.075f), new Vector3(side * 0.13f, 0.08f, -0.135f), Color.FromHex("D95A50"));
                lids.Ball(new Vector3(0.085f, 0.014f, 0.02f), new Vector3(side * 0.13f, 0.045f, -0.205f), Bright.Ink);
            }
        });
    }

    private static GlowController AddLamp(SceneObject machine, int number)
    {
        // Lamps shrink on the way up and alternate left and right: number 0 is at height 0.95,
        // 0.56 wide and at x -0.06, number 7 at 4.17, 0.434 wide and at x 0.06.
        float height = FirstLamp + number * BetweenLamps;
        float size = 0.56f - number * 0.018f;
        SceneObject lamp = new($"Lamp {number + 1}", machine.Transform, new Vector3(number % 2 == 0 ? -0.06f : 0.06f, height, -0.2f));
        // Each layer lies 0.008 nearer to the viewer than the one before, so they don't fight for
        // the same depth. The outline shows as a rim because it is 0.07 wider than the fill.
        SpriteRenderer outline = Add("Outline", Spots[number % 2], size + 0.07f, 0);
        SpriteRenderer fill = Add("Fill", Spots[number % 2], size, -0.008f);
        SpriteRenderer glow = Add("Glow", Halo, size * 2.4f, -0.016f);
        SpriteRenderer spark = Add("Spark", Halo, size * 1.3f, -0.024f);
        (glow.color, spark.color) = (FunfairLook.Sun.WithAlpha(0.75f), Color.White);
        spark.SceneObject.SetActive(false);
        lamp.Add<BlinkInRange>(it => (it.sprites, it.rangeType, it.interval) = ([spark.SceneObject], RangeTypes.Intercalated, 0.28f));
        return lamp.Add<GlowController>(it =>
        {
            (it.fill, it.outline, it.glow) = (fill, outline, glow.SceneObject);
            (it.fillOn, it.fillOff) = (Lit, Spot);
            (it.outlineOn, it.outlineOff) = (FunfairLook.Sunset, Color.FromHex("8A3634"));
        });

        // All four layers have the same proportions, 0.74 as high as wide.
        SpriteRenderer Add(string name, Sprite sprite, float width, float depth) =>
            new SceneObject(name, lamp.Transform, new Vector3(0, 0, depth))
                .Add<SpriteRenderer>(it => (it.sprite, it.size) = (sprite, new Vector2(width, width * 0.74f)));
    }

    /// <summary>A blot with soft corners.</summary>
    private static Sprite MakeSpot(float turn) => new(Dots.Shape("Giraffe's spot", 96, place =>
    {
        // The result is below zero inside the blot and above it outside. The waves move the edge
        // between 0.715 and 0.965 from the middle, so it stays under 1, and turn only rotates the
        // shape.
        float angle = MathF.Atan2(place.Y, place.X) + turn;
        return place.Length() - 0.84f - 0.045f * MathF.Cos(angle * 5) - 0.08f * MathF.Cos(angle * 3);
    }), pixelsPerUnit: 96);

    private static AnimatorController MakeShaking()
    {
        AnimatorController controller = new AnimatorController { Name = "Bell" }.Triggers("Shake");
        AnimatorLayer layer = controller.AddLayer("Base");
        AnimatorState still = layer.AddState("Still");
        // Two hops, 0.7 and then 0.22 high, with swings that die down from 34 degrees to 6. Both
        // tracks end at rest, so the change back to Still shows no jump.
        AnimatorState shake = layer.AddState("Shake", Clip.Named("Shake", 2)
            .Bone("Bell")
            .Move(0).Move(0.12f, y: 0.7f, ease: Ease.OutQuad).Move(0.3f, ease: Ease.InQuad).Move(0.4f, y: 0.22f, ease: Ease.OutQuad)
            .Move(0.5f, ease: Ease.InQuad).Move(1)
            .Turn(0).Turn(0.1f, z: 28).Turn(0.22f, z: -34).Turn(0.34f, z: 26).Turn(0.46f, z: -20).Turn(0.6f, z: 12).Turn(0.76f, z: -6).Turn(1));
        // Leads from any state without blending, so the bell answers at once. The name must be the
        // trigger declared above.
        layer.AnyTo(shake).When("Shake").Over(0);
        shake.To(still).AtEnd().Over(0.1f);
        return controller;
    }
}
