namespace Bravonauts.Places.PartyTower;

/// <summary>A balloon that a guest holds by its thread. However the hand is turned, it stands over it.</summary>
internal static class PartyBalloon
{
    /// <summary>The anchor at the end of the thread.</summary>
    public const string Thread = "base";

    public static MonoActor Make(Color color)
    {
        SceneObject balloon = Thing.Make(BalloonCart.Balloon(color), Traits.Balloon);
        balloon.GetInChildren<MeshRenderer>()!.SceneObject.Add<TargetFollower>(it => it.target = balloon.Transform);
        return balloon.Get<MonoActor>()!;
    }
}
