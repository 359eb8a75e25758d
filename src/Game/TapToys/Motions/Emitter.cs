using System.Numerics;
using R3;

namespace Bravonauts.TapToys;

/// <summary>Puts copies of templates into the scene.</summary>
public sealed class Emitter : Component
{
    public List<SceneObject> objectsToEmit = [];

    /// <summary>Where they appear, and how they are turned; this object's place if it is not set.</summary>
    public Transform? emissionPoint;

    /// <summary>Hangs them on the emission point.</summary>
    public bool parentToEmissionPoint;

    /// <summary>In degrees, for copies without an emission point.</summary>
    public Vector3 rotation;

    public void EmitAny()
    {
        if (objectsToEmit.Count > 0)
        {
            Emit(Rng.Pick(objectsToEmit));
        }
    }

    /// <summary>All of them in their order, each after this many seconds of real time.</summary>
    public void EmitEach(float delayBetweenEmissions)
    {
        for (int i = 0; i < objectsToEmit.Count; i++)
        {
            SceneObject next = objectsToEmit[i];
            After.RealSeconds(delayBetweenEmissions * (i + 1)).Subscribe(_ => Emit(next)).AddTo(this);
        }
    }

    public void Emit(SceneObject gameObjectToEmit) => gameObjectToEmit.Spawn(
        (emissionPoint ?? Transform).Position,
        emissionPoint?.Rotation ?? Rotations.FromEuler(rotation),
        parentToEmissionPoint ? emissionPoint : null);
}

/// <summary>Ends its object when the scene says so.</summary>
public sealed class Destroyer : Component
{
    public void DoDestroy(float delay) => SceneObject.DestroyAfter(delay);
}
