namespace Bravonauts.Places.ValorixAcademy;

/// <summary>A podium, a belt before it, and what comes out of the wall onto the belt.</summary>
internal sealed class BalanceSet
{
    public const float PodiumHeight = 0.9f;

    /// <summary>How deep the belt stands, where loose bricks are.</summary>
    public const float BeltDepth = ThuddBalancesActivity.TargetDepth - 2;
    public const float BeltLength = 8.4f;

    private static readonly Color Wall = Color.FromHex("8A2850");

    private static readonly Model PodiumLook = new("Podium", make =>
    {
        make.Can(1.5f, 0.45f, default, Bright.Sky, round: 0.08f);
        make.Can(1.1f, 0.45f, new Vector3(0, 0.45f, 0), Bright.Sun, round: 0.08f);
        make.Finish = Finish.Glowing;
        for (int i = 0; i < 16; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / 16);
            make.Ball(0.07f, new Vector3(cosine * 1.5f, 0.24f, sine * 1.5f), Calm.LampLight);
        }

        make.Spot("Stand", new Vector3(0, PodiumHeight, 0));
        make.Obstacle(new Vector3(2.8f, PodiumHeight, 2.4f), default);
    });

    /// <summary>Comes down from the ceiling. Bricks fall out of it.</summary>
    private static readonly Model FunnelLook = new("Brick pipe", make =>
    {
        make.IsOffGround = true;

        // Its shadow would stand on the wall like somebody behind Thudd. The tallest window sees it up to the ceiling.
        make.CastsShadow = false;
        make.Turned([new(0, 0), new(0.62f, 0), new(0.44f, 0.45f), new(0.44f, 20), new(0, 20)], default, Bright.Tangerine, round: 0.06f);
        for (int i = 1; i < 15; i++)
        {
            make.Can(0.5f, 0.12f, new Vector3(0, i * 1.3f, 0), AcademyRooms.Cream);
        }

        make.Can(0.54f, 0.05f, new Vector3(0, -0.03f, 0), Bright.Ink, round: 0.01f);
        make.Can(0.66f, 0.14f, new Vector3(0, 0.02f, 0), AcademyRooms.Cream);
    });

    /// <summary>At the end of the belt. It swallows what nobody took.</summary>
    private static readonly Model BinLook = new("Basket", make =>
    {
        make.Turned([new(0, 0), new(0.6f, 0), new(0.72f, 0.62f), new(0.62f, 0.62f), new(0.52f, 0.1f), new(0, 0.1f)], default,
            Bright.Tangerine, round: 0.04f);
        make.Can(0.52f, 0.02f, new Vector3(0, 0.12f, 0), Bright.Ink, round: 0.01f);
    });

    private BalanceSet(Scene scene)
    {
        Floor = AcademyRooms.AddTo(scene, Wall);
        Podium = PodiumLook.AddTo(scene, new Vector3(0, 0, ThuddBalancesActivity.TargetDepth));
        Funnel = FunnelLook.AddTo(scene, new Vector3(-BeltLength / 2 + 0.5f, 2.1f, BeltDepth));
        Basket = BinLook.AddTo(scene, new Vector3(BeltLength / 2 + 0.75f, 0, BeltDepth));
        WayOut = AcademyDoors.ToHall.AddTo(scene, new Vector3(5.6f, 0, AcademyRooms.Depth - 0.25f));
    }

    public SceneObject Floor { get; }

    /// <summary>Has a spot "Stand".</summary>
    public SceneObject Podium { get; }

    public SceneObject Funnel { get; }

    public SceneObject Basket { get; }

    public SceneObject WayOut { get; }

    public static BalanceSet AddTo(Scene scene) => new(scene);
}
