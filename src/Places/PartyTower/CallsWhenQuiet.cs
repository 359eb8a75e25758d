namespace Bravonauts.Places.PartyTower;

/// <summary>When the child has not touched anything for a while, one toy after the other shows itself, and those near by look at it.</summary>
public sealed class CallsWhenQuiet : Component
{
    private const float Patience = 8;

    /// <summary>What each of them does to be seen.</summary>
    [Required] public List<Call> calls = [];

    private float quietSince;
    private int next;

    protected override void OnUpdate()
    {
        if (Stage.Get<Pointers>().IsAnyHeld)
        {
            quietSince = Time.Now;
        }
        else if (Time.Now > quietSince + Patience)
        {
            quietSince = Time.Now;
            Show(calls[next++ % calls.Count]);
        }
    }

    protected override void OnStart() => quietSince = Time.Now;

    private void Show(Call call)
    {
        call.show.Raise();
    }

    [Authored]
    public sealed class Call
    {
        [Required] public Transform? toy;
        public DesignerEvent show = new();
    }
}
