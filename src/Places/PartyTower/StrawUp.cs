namespace Bravonauts.Places.PartyTower;

/// <summary>The way back to the roof: the other end of the straw through which everybody came. Whoever taps it is drunk up.</summary>
internal static class StrawUp
{
    private static readonly Model Shape = new("Straw to the roof", make =>
    {
        const float radius = 0.85f;
        const float stripe = 0.55f;
        make.CastsShadow = false;
        make.Can(1.25f, 0.16f, default, TowerLook.Lemon, round: 0.06f);
        for (int i = 0; i < 20; i++)
        {
            make.Can(radius, stripe + 0.02f, new Vector3(0, 2.3f + i * stripe, 0), i % 2 == 0 ? Bright.White : TowerLook.Pink, round: 0.01f);
        }

        // The mouth, with what is left of the lemonade.
        make.Turned([new(radius, 0), new(radius + 0.14f, 0), new(radius + 0.14f, 0.16f), new(radius, 0.16f)], new Vector3(0, 2.2f, 0),
            TowerLook.Cyan, round: 0.05f, sides: 30);
        make.Finish = Finish.Glass;
        make.Can(radius - 0.05f, 2.1f, new Vector3(0, 0.14f, 0), TowerLook.Lemon, round: 0.02f);
        make.Finish = Finish.Glowing;
        make.Cutout([new(0, 0.62f), new(-0.5f, 0.08f), new(-0.2f, 0.08f), new(-0.2f, -0.5f), new(0.2f, -0.5f), new(0.2f, 0.08f),
            new(0.5f, 0.08f)], 0.1f, new Vector3(0, 1.2f, -radius - 0.1f), Bright.White, round: 0.04f);
    });

    /// <summary>To be called once in each room below the roof.</summary>
    public static SceneObject AddTo(Scene scene, Vector3 place)
    {
        SceneObject straw = Shape.AddTo(scene, place);
        straw.AddTouchBox(new Vector3(0, 1.1f, 0), new Vector3(2.3f, 2.2f, 1.9f));
        straw.AddTouchBox(new Vector3(0, 7.7f, 0), new Vector3(1.9f, 11, 1.7f));
        scene.AddDoors(CurtainCloth.Purple, TransitionViewType.PurpleCurtains, (straw, SceneName.PintorAndHummera_main));
        return straw;
    }
}
