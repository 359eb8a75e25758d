using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Music;

/// <summary>A guitar or drumstick: whoever comes to play takes it, and puts it back at the end.</summary>
public sealed class TakenByMusician : Component
{
    [Required] public MonoSnapPeg? musician;

    /// <summary>Where it goes on the musician, and how it lies there.</summary>
    public string anchor = "";
    public Vector3 place;
    public Quaternion turn = Quaternion.Identity;

    private Transform stand = null!;
    private (Vector3 Place, Quaternion Turn, Vector3 Scale) atRest;

    protected override void OnStart()
    {
        stand = Transform.Parent!;
        atRest = (Transform.LocalPosition, Transform.LocalRotation, Transform.LocalScale);
        musician!.PeggedActors.Skip(1).Subscribe(Follow).AddTo(this);
    }

    private void Follow(IActor? actor)
    {
        if (actor?.GetActorComponent<IAnchoringComponent>() is { } body)
        {
            body.SetChild(Transform, anchor);
            Put(place, turn, Vector3.One);
        }
        else if (stand.Exists())
        {
            Transform.SetParent(stand);
            Put(atRest.Place, atRest.Turn, atRest.Scale);
        }
    }

    private void Put(Vector3 at, Quaternion rotation, Vector3 scale)
    {
        Transform.LocalPosition = at;
        Transform.LocalRotation = rotation;
        Transform.LocalScale = scale;
    }
}
