/*
 * Collects the times of touches and, once 0.8 seconds pass without another, plays them back with
 * one knock added. The field answer holds first the wait and then the playback, so a new touch
 * cuts off either. The object needs its touch box before OnStart runs.
 */
using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>Knock on it, and somebody inside knocks back: your rhythm, and one more.</summary>
internal sealed class KnocksBack : Component
{
    private const float Patience = 0.8f;
    private const int MostKnocks = 8;

    private readonly List<float> knocks = [];
    private readonly SerialDisposable answer = new();

    protected override void OnStart()
    {
        answer.AddTo(this);
        Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => Hear()).AddTo(this);
    }

    private void Hear()
    {
        Knock(0.05f);
        if (knocks.Count == MostKnocks)
        {
            knocks.RemoveAt(0);
        }

        knocks.Add(Time.Now);
        answer.Disposable = After.Seconds(Patience).Subscribe(_ => Answer());
    }

    private void Answer()
    {
        // Knocks at 10, 10.5 and 11.25 give 0, 0.5 and 1.25. The last pause, 0.75, is repeated and
        // adds one at 2.
        float[] rhythm = [.. knocks.Select(knock => knock - knocks[0])];
        knocks.Clear();
        float pause = rhythm.Length > 1 ? rhythm[^1] - rhythm[^2] : 0.4f;
        answer.Disposable = Observable.Merge(rhythm.Append(rhythm[^1] + pause).Select(static moment => After.Seconds(moment + 0.05f)))
            .Subscribe(_ => Knock(0.12f));
    }

    private void Knock(float strength)
    {
        Transform.PlaySound("sfx_vtdt_knock");
        Transform.CompleteTweens();
        Transform.PunchScale(new Vector3(strength, -strength, strength), 0.3f, vibrato: 4);
    }
}
