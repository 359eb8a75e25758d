/*
 * Builds three things on the roof that can be tapped, a record player, a hut and a basket under
 * balloons, and the lamp and sparks over the hut's door. Each shape is a static Model whose parts
 * are measured from its own foot, with the front towards negative Z. The Add methods set a model
 * at its public place and hand it to Open, which gives it a touch box and an answer to a tap, and
 * returns it. Moving parts, the record and the balloons, are objects of their own, so they move
 * while the tapped one stands still. AddSparks needs the hut that AddHut returned, as it places
 * the sparks relative to it.
 */
namespace Bravonauts.Places.PartyTower;

/// <summary>What stands on the roof to be tapped, because there is a whole room in it.</summary>
internal static class HubDoors
{
    /// <summary>Of the record player.</summary>
    public static readonly Vector3 RecordPlace = new(-14.8f, 0, 3.4f);

    /// <summary>Of the hut with the fuses.</summary>
    public static readonly Vector3 HutPlace = new(7.4f, 0, 5.6f);

    /// <summary>Of the basket that would like to fly.</summary>
    public static readonly Vector3 BasketPlace = new(13, 0, 3.6f);

    /// <summary>Over the door of the hut.</summary>
    public static readonly Vector3 LampPlace = HutPlace + new Vector3(0, 3.32f, -1.32f);

    private const float RecordSize = 0.36f;
    /// <summary>
    /// The body is 1 high and the plate on it 0.3, so the top lies at 1.3. The platter, the arm and
    /// the record are placed from here; the two blocks and the obstacle repeat the numbers and have
    /// to be changed along with it.
    /// </summary>
    private const float DeckTop = 1.3f;

    private static readonly Model Deck = new("Roof record player", make =>
    {
        make.Block(new Vector3(3.5f, 1, 2.8f), default, TowerLook.Violet, round: 0.14f);
        make.Block(new Vector3(3.7f, 0.3f, 3), new Vector3(0, 1, 0), Color.FromHex("FFD93F"), round: 0.1f);
        // Sunk by 0.01 into the plate, so it ends at 1.35, below the record, which is set at 1.43.
        // Its middle at x -0.1 is the one that AddRecordPlayer uses for the record.
        make.Can(1.6f, 0.06f, new Vector3(-0.1f, DeckTop - 0.01f, 0), Bright.Silver, round: 0.02f);

        // The arm, and what it hangs on.
        make.Can(0.2f, 0.3f, new Vector3(1.5f, DeckTop, 1), TowerLook.Pink, round: 0.05f);
        // Starts above the post, which is 0.3 high, and sinks from 0.36 to 0.22 over the deck,
        // where the head of the next block takes up its end.
        make.Tube([new(1.5f, DeckTop + 0.36f, 1), new(1.5f, DeckTop + 0.36f, -0.2f), new(0.8f, DeckTop + 0.22f, -0.7f)], 0.05f, Bright.White);
        make.Block(new Vector3(0.26f, 0.12f, 0.3f), new Vector3(0.76f, DeckTop + 0.12f, -0.74f), TowerLook.Cyan, new Vector3(0, 52, 0), round: 0.04f);
        foreach (float x in (ReadOnlySpan<float>)[-1.1f, 1.1f])
        {
            // Turned by -90 degrees to point out of the front, which lies at z -1.4; starting at
            // -1.38 leaves no gap. The inner knob is 0.04 longer than its ring and so stands out
            // of it.
            make.Can(0.4f, 0.12f, new Vector3(x, 0.5f, -1.38f), Bright.Ink, new Vector3(-90, 0, 0), round: 0.04f);
            make.Can(0.22f, 0.16f, new Vector3(x, 0.5f, -1.38f), TowerLook.Cyan, new Vector3(-90, 0, 0), round: 0.06f);
        }

        make.Cutout(Outlines.Star(0.36f, 5, 0.5f), 0.08f, new Vector3(0, 0.5f, -1.42f), TowerLook.Lemon, round: 0.03f);
        make.Obstacle(new Vector3(3.7f, 1.3f, 3), default);
    });

    private static readonly Model Hut = new("Fuse hut", make =>
    {
        make.Block(new Vector3(3.4f, 3.8f, 2.4f), default, TowerLook.Cyan, round: 0.1f);
        make.Block(new Vector3(3.8f, 0.3f, 2.8f), new Vector3(0, 3.8f, 0), TowerLook.Pink, round: 0.1f);
        make.Block(new Vector3(1.9f, 2.8f, 0.16f), new Vector3(0, 0, -1.2f), Bright.White, round: 0.06f);
        // Reaches to z -1.32, while the white frame behind it ends at -1.28, so the door stands
        // out by 0.04.
        make.Block(new Vector3(1.6f, 2.64f, 0.2f), new Vector3(0, 0, -1.22f), TowerLook.Lemon, round: 0.06f);

        // Whoever goes in will work with this.
        make.Cutout([new(0.12f, 0.62f), new(-0.4f, -0.1f), new(-0.04f, -0.1f), new(-0.14f, -0.62f), new(0.4f, 0.14f), new(0.04f, 0.14f)],
            0.08f, new Vector3(0, 1.6f, -1.36f), TowerLook.Violet, round: 0.03f);
        make.Ball(0.09f, new Vector3(0.6f, 1.2f, -1.4f), Bright.White);

        // Its wires hang out.
        make.Tube([new(-1.2f, 3.9f, 0.2f), new(-1.3f, 4.9f, 0), new(-0.6f, 5.1f, -0.2f), new(-0.5f, 4.5f, -0.3f)], 0.06f, Bright.Ink);
        make.Tube([new(-0.9f, 3.9f, 0.2f), new(-0.8f, 4.5f, 0.1f), new(-0.1f, 4.7f, 0), new(0, 4.3f, -0.1f)], 0.06f, TowerLook.Pink);
        // Caps the end of the dark wire: it reaches from 4.36 to 4.52, and the wire ends at 4.5.
        // The next one does the same for the pink wire, which ends at 4.3.
        make.Can(0.1f, 0.16f, new Vector3(-0.5f, 4.36f, -0.3f), Bright.Silver);
        make.Can(0.1f, 0.16f, new Vector3(0, 4.16f, -0.1f), Bright.Silver);
        // The socket of the lamp. Its height of 3.32 is also in LampPlace, whose z of -1.32 lies
        // just before the socket's front at -1.28; move them together.
        make.Can(0.3f, 0.14f, new Vector3(0, 3.32f, -1.14f), Bright.Silver, new Vector3(-90, 0, 0), round: 0.04f);
        make.Detail = 0.6f;
        make.Pegs(4, 3, new Vector3(0, 4.08f, 0.1f), TowerLook.Pink);
        make.Obstacle(new Vector3(3.6f, 4, 2.6f), default);
    });

    private static readonly Model Basket = new("Flying basket", make =>
    {
        // An outline of radius and height, turned around the axis: up the outside to the rim, then
        // down the inside to a floor 0.1 thick, so the basket is hollow. Raised by 0.3, its rim
        // comes to 1.2, where the yellow ring lies.
        make.Turned([new(0, 0), new(0.72f, 0), new(0.94f, 0.9f), new(0.82f, 0.92f), new(0.66f, 0.12f), new(0, 0.1f)],
            new Vector3(0, 0.3f, 0), Color.FromHex("E8A35C"), round: 0.05f, sides: 28);
        make.Tube(Rings.Level(0.93f, 1.2f, 32), 0.09f, TowerLook.Lemon, steps: 1);
        make.Tube(Rings.Level(0.84f, 0.72f, 32), 0.05f, Bright.White, steps: 1);
        make.Cutout(Outlines.Heart(0.4f), 0.08f, new Vector3(0, 0.76f, -0.86f), TowerLook.Pink, round: 0.03f);
        make.Obstacle(new Vector3(1.7f, 1.3f, 1.7f), default);
    });

    private static readonly Model Cluster = new("Many balloons", make =>
    {
        make.IsOffGround = true;
        // A fixed seed, so that the cluster has the same shape each time.
        var dice = new RandomSource(3);
        Vector3 knot = new(0, 2.4f, 0);
        // Two ropes from the rim of the basket to the knot. They belong to this model and sway
        // with the balloons.
        foreach (float x in (ReadOnlySpan<float>)[-0.85f, 0.85f])
        {
            make.Tube([new(x, 1.2f, 0), new(x * 0.5f, 1.9f, 0), knot], 0.025f, Bright.White);
        }

        // Each balloon is turned 2.4 radians, about 137.5 degrees, from the one before, so that
        // none stands straight behind another.
        for (int i = 0; i < 11; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * 2.4f);
            // The square root spreads them evenly over the oval instead of crowding the middle:
            // from 0.21 for the first to 0.98 for the last. The height falls with its square, from
            // about 4.86 to 3.99 before chance adds or takes up to 0.12, which makes a dome.
            float way = MathF.Sqrt((i + 0.5f) / 11);
            Vector3 at = new(sine * way * 1.45f, 4.9f - way * way * 0.95f + dice.Range(-0.12f, 0.12f), cosine * way * 0.9f);
            Color color = TowerLook.Lamps[i % TowerLook.Lamps.Length];
            // Ends 0.6 below the middle, just at the underside of the balloon.
            make.Tube([knot, at - new Vector3(0, 0.6f, 0)], 0.014f, Bright.White);
            make.Ball(new Vector3(0.5f, 0.6f, 0.5f), at, color);
            // A gleam on the upper left of the front, three quarters of the way from the balloon's
            // colour to white.
            make.Ball(new Vector3(0.08f, 0.13f, 0.03f), at + new Vector3(-0.22f, 0.2f, -0.4f),
                Color.Lerp(color, Color.White, 0.75f), new Vector3(-20, -30, 20));
        }
    });

    public static SceneObject AddRecordPlayer(Scene scene)
    {
        SceneObject deck = Deck.AddTo(scene, RecordPlace, 12);
        SceneObject record = TurntableSet.Record.AddTo(scene, RecordPlace + new Vector3(-0.1f, DeckTop + 0.13f, 0), 0, RecordSize);
        record.Add<SimpleRotater>(it => (it.onStart, it.localAxis, it.speed) = (true, Vector3.UnitY, 70));
        return Open(deck, new Vector3(0, 1, 0), new Vector3(3.8f, 2, 3), "sfx_tap");
    }

    public static SceneObject AddHut(Scene scene) =>
        Open(Hut.AddTo(scene, HutPlace), new Vector3(0, 2.2f, 0), new Vector3(3.6f, 4.4f, 2.6f), "sfx_Zbv_bulka_door_open");

    /// <summary>
    /// The touch box belongs to the basket but reaches from the ground to 5.4, so a tap among the
    /// balloons counts too, and the box does not sway with them.
    /// </summary>
    public static SceneObject AddBasket(Scene scene)
    {
        SceneObject basket = Basket.AddTo(scene, BasketPlace);
        SceneObject balloons = Cluster.AddTo(scene, BasketPlace);
        balloons.Add<SimplePingpongPosition>(it => (it.onStart, it.speed, it.targetOffset) = (true, 0.45f, new Vector3(0.12f, 0.2f, 0)));
        return Open(basket, new Vector3(0, 2.7f, 0), new Vector3(2.6f, 5.4f, 2), "sfx_balloon_rub");
    }

    /// <returns>What shines when the wires are whole.</returns>
    public static SpriteRenderer AddLamp(Scene scene)
    {
        SceneObject lamp = scene.Create("Door lamp", LampPlace);
        // No colour is set here; that is left to whoever receives the renderer.
        return lamp.Add<SpriteRenderer>(it => (it.sprite, it.size) = (Drawn.Ball, new Vector2(0.5f)));
    }

    /// <summary>
    /// The difference of the two places is the lamp as seen from the hut. That holds because AddHut
    /// sets the hut at HutPlace without turning it.
    /// </summary>
    public static ParticleSystem AddSparks(SceneObject hut) => hut.AddParticles("Sparks of the lamp", LampPlace - HutPlace, static sparks =>
    {
        (sparks.loops, sparks.duration) = (false, 2.4f);
        // For 2.4 seconds, so about 38 sparks in one run; the last are gone within 0.9 seconds
        // after it.
        sparks.ratePerSecond = 16;
        sparks.spread = (0, 110);
        sparks.speed = (1.6f, 3.6f);
        sparks.gravity = 1;
        sparks.lifetime = (0.4f, 0.9f);
        sparks.size = (0.05f, 0.11f);
        sparks.streak = 0.04f;
        sparks.startColors = new Gradient(TowerLook.Lemon, TowerLook.Cyan);
    });

    private static SceneObject Open(SceneObject way, Vector3 middle, Vector3 size, string sound)
    {
        way.AddTouchBox(middle, size);
        // The sparkle comes 1.6 before the middle, which is in front of all three shapes; the
        // deepest, the record player, ends at 1.5.
        way.AnswerTouch(sound, Particles.Sparkle, new Vector3(0, 1.5f, -1.6f));
        return way;
    }
}
