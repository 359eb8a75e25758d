using Bravonauts.Older;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>Lets a sandcastle show how much strength it has left: with each hit another piece of it falls off, and what heals it grows again.</summary>
public sealed class SandcastleBody : Component
{
    /// <summary>In the order in which they fall off, and where on the body they are.</summary>
    private static readonly (string Name, Vector3 Place)[] Pieces =
    [
        (DunegritsPieces.LeftTurret, new Vector3(-0.7f, 1.6f, 0)),
        (DunegritsPieces.RightTurret, new Vector3(0.7f, 1.6f, 0)),
        (DunegritsPieces.Crown, new Vector3(0, 2.5f, 0)),
        (DunegritsPieces.Battlements, new Vector3(0, 1.5f, 0)),
    ];

    [Required] public IntegerAttribute? health;

    private SceneObject[] pieces = [];
    private SceneObject legs = null!;
    private int lost;

    /// <summary>He needs none while he rides his whirlwind.</summary>
    public void ShowLegs(bool show) => legs.SetActive(show);

    protected override void OnWake()
    {
        pieces = Array.ConvertAll(Pieces, piece => SceneObject.Find(piece.Name)!);
        legs = SceneObject.Find(DunegritsPieces.Legs)!;
        health!.Attribute.Subscribe(Show).AddTo(this);
    }

    private void Show(int strength)
    {
        int missing = Math.Clamp(health!.MaxValue - strength, 0, pieces.Length);
        for (; lost < missing; lost++)
        {
            pieces[lost].SetActive(false);
            SandEffects.Clods.Spawn(Transform.ToWorldPoint(Pieces[lost].Place), Quaternion.Identity);
        }

        while (lost > missing)
        {
            pieces[--lost].SetActive(true);
        }
    }
}
