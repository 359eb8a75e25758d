namespace Bravonauts.Places.BuildingSite;

/// <summary>How it gets up by itself, and to a place where it hides nothing.</summary>
public sealed partial class BuildingModule
{
    private const float HeightOfHop = 0.9f;
    private const float SecondsOfHop = 0.5f;
    private const float AboveGround = 0.1f;

    /// <summary>How far beside a place it looks for room.</summary>
    private static readonly float[] Aside = [0, -1.6f, 1.6f, -3.2f, 3.2f];

    /// <summary>With all that stands on it, and upright: there, or beside it if somebody or something is in the way.</summary>
    internal void HopTo(Vector3 place)
    {
        TakeOff();
        float feet = Transform.Position.Y - nativeBotomTarget!.Transform.Position.Y;
        feet = MathF.Max(feet, -nativeBotomTarget.Transform.LocalPosition.Y);
        Transform.RotateTo(Quaternion.Identity, SecondsOfHop);
        Transform.JumpTo(FreePlace(place) with { Y = feet }, HeightOfHop, SecondsOfHop).OnComplete(() =>
        {
            ComeDown(null);
            FindRoom();
            Land();
        });
    }

    private Vector3 FreePlace(Vector3 place)
    {
        PhysicsWorld physics = Stage.Get<PhysicsWorld>();
        int others = Layers.Mask(Layer) | Layers.Mask("Actors");
        Vector3 size = new(ModuleLooks.Width, 1, ModuleLooks.Depth);
        foreach (float way in Aside)
        {
            Vector3 beside = place + new Vector3(way, 0, 0);
            if (!physics.Overlaps(Solid.Box(beside with { Y = size.Y / 2 + AboveGround }, size * 0.49f), others))
            {
                return beside;
            }
        }

        return place;
    }
}
