using R3;

namespace Bravonauts.Behaviours;

/// <summary>On or off. The work begins when it turns on and ends when it turns off; switching it on twice begins nothing new.</summary>
internal sealed class WorkSwitch(Action<CompositeDisposable> begin)
{
    private readonly ObservableValue<bool> isOn = new(false);
    private CompositeDisposable? work;

    public ReadOnlyObservableValue<bool> IsOn => isOn;

    public bool TurnOn()
    {
        if (!isOn.Value)
        {
            CompositeDisposable begun = work = [];
            isOn.Value = true;

            // Whoever heard of it may have switched it off again.
            if (!begun.IsDisposed)
            {
                begin(begun);
            }
        }

        return true;
    }

    public void TurnOff()
    {
        if (isOn.Value)
        {
            isOn.Value = false;
            work?.Dispose();
        }
    }
}
