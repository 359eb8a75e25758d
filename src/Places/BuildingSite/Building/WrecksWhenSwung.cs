using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>A strong hero whom the finger swings into a house, or drops onto it, knocks it about. Standing beside it he does no harm.</summary>
internal sealed class WrecksWhenSwung : Component
{
    /// <summary>A finger moves him before the house, which stands farther back. What counts is where one sees him.</summary>
    private static readonly Vector3 Reach = new(0.9f, 1.3f, 7);

    private Collider fists = null!;

    public static void AddTo(MonoActor hero)
    {
        SceneObject fists = new("Fists") { Layer = Layers.Named(DestructibleCollider.Layer) };
        hero.SceneObject.Scene!.Add(fists);
        fists.Add<BoxCollider>(box => (box.Size, box.IsTrigger, box.Enabled) = (Reach, true, false));
        fists.Add<DestructibleCollider>();
        fists.Add<WrecksWhenSwung>(it => it.hero = hero);
    }

    [Required] public MonoActor? hero;

    protected override void OnWake() => fists = Get<Collider>()!;

    protected override void OnPhysicsStep()
    {
        fists.Enabled = hero.Exists() && (hero.Has(Traits.Dragged) || hero.Has(Traits.InAir));
        if (fists.Enabled)
        {
            Transform.Position = hero!.Place("center") + new Vector3(0, 0, 2);
        }
    }
}
