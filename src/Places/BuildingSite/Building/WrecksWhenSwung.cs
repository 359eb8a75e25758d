namespace Bravonauts.Places.BuildingSite;

/// <summary>
/// A strong hero whom the finger swings into the house, or drops onto it, knocks it about. Standing there he does no harm.
/// </summary>
internal sealed class WrecksWhenSwung : Component
{
    /// <summary>A finger moves him before the house, which stands farther back. What counts is where one sees him.</summary>
    private static readonly Vector3 Reach = new(0.9f, 1.3f, 7);

    private Collider fists = null!;
    private bool cameDown;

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
        bool isSwung = hero.Exists() && hero.Has(Traits.Dragged);
        bool comesDown = hero.Exists() && !isSwung && hero.Has(Traits.InAir);

        // Off for a step when that changes: what he is in already has to feel it anew.
        fists.Enabled = (isSwung || comesDown) && cameDown == comesDown;
        cameDown = comesDown;
        if (fists.Enabled)
        {
            // Amid the house, also if he is behind it, he strikes it aside. From before it he would shove it back, out of his own reach.
            Vector3 place = hero!.Place("center");
            Transform.Position = place with { Z = isSwung ? BuildingCorner.Place.Z : place.Z + 2 };
        }
    }
}
