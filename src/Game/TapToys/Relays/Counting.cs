using System.Globalization;
using Bravonauts.App;

namespace Bravonauts.TapToys;

/// <summary>Leaves a number to the other scenes of this play-through.</summary>
public sealed class SaveInt : Component
{
    public string key = "";
    public int value;

    [Inject(KeyValueStorageID.Playthru)]
    private readonly IKeyValueStorage keyValueStorage = null!;

    public void Save() => keyValueStorage.Write(key, value);
}

/// <summary>Counts, shows the count, and tells the scene when it is high enough.</summary>
public sealed class SimpleCounter_Text : Component
{
    /// <summary>Where the count is shown; the label beside it if this is not set.</summary>
    public Label? counterText;

    /// <summary>Goes no higher than <see cref="optionalMax"/>.</summary>
    public bool useMax;
    public int optionalMax;

    /// <summary>Also without a limit, each time the count is set to the maximum or more.</summary>
    public DesignerEvent maximumReached = new();

    private int value;

    /// <summary>Adds so much.</summary>
    public void Change(int newValue) => SetValue(value + newValue);

    public void SetValue(int newValue)
    {
        value = useMax ? Math.Min(newValue, optionalMax) : newValue;
        SetText(value.ToString(CultureInfo.InvariantCulture));
        if (value >= optionalMax)
        {
            maximumReached.Raise();
        }
    }

    public void SetText(string value) => counterText?.text = value;

    protected override void OnWake() => counterText ??= Get<Label>();
}
