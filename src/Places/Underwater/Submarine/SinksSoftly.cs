using Bravonauts.Behaviours;
using R3;

namespace Bravonauts.Places.Underwater;

/// <summary>Goes down from side to side like a leaf, but never so deep that one loses sight of what it fell from.</summary>
internal sealed class SinksSoftly : SwitchedComponent, ISimpleBehaviour
{
    private const float Speed = 0.9f;
    private const float Lowest = 1;
    private const float Sway = 0.5f;

    [Required] public Transform? cameFrom;
    public float farthest = 4;

    public override IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag> { new BehaviourTag(nameof(SinksSoftly)) };

    /// <summary>About which it sways. A picture that followed the sway would make dizzy.</summary>
    public float? Middle { get; private set; }

    public bool Activate() => SwitchOn();

    protected override void OnActive(CompositeDisposable work)
    {
        float middle = Transform.Position.X;
        float seconds = 0;
        Middle = middle;
        Disposable.Create(() => Middle = null).AddTo(work);
        Every.Frame.Subscribe(_ =>
        {
            seconds += Time.Delta;
            Vector3 place = Transform.Position;
            float rest = MathF.Max(Lowest, cameFrom!.Position.Y - farthest);
            float height = place.Y > rest ? MathF.Max(rest, place.Y - Speed * Time.Delta) : place.Y;
            Transform.Position = new Vector3(middle + Sway * MathF.Sin(seconds * 1.7f), height, place.Z);
        }).AddTo(work);
    }
}
