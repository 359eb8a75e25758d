/*
 * Builds a row for an enumerable member: a label with the count, up to 99 entry rows, and a note
 * for the rest. ConfigureView copies the entries into listMirror and spawns the rows from that
 * copy. If the member has an IPeriodicUpdateConfig, Refresh compares the live entries with the
 * copy at that interval and rebuilds the rows when something differs. ListItemModel wraps an entry
 * for ListItemField, which writes nothing back.
 */
using System.Collections;

namespace Quillory.DebugWindow;

/// <summary>The row of a list: its name, how long it is, and its first entries, which can only be looked at.</summary>
public sealed class DebugWindowListField : Component
{
    private const int MaxDisplayItems = 99;

    [Required] public Label label = null!;
    [Required] public UIRect listRoot = null!;
    [Required] public ListItemField listItemPrefab = null!;
    [Required] public DebugWindowLabel labelPrefab = null!;

    /// <summary>What was last shown.</summary>
    private readonly List<object?> listMirror = [];
    private IFieldInstance fieldInstance = null!;

    public void BindModel(IFieldInstance field)
    {
        fieldInstance = field;
        ConfigureView();
        if (field.FieldDescriptor.TryGetModifier(out IPeriodicUpdateConfig? update))
        {
            StartRoutine(Refresh(update.PeriodSeconds));
        }
    }

    /// <summary>
    /// Value types are boxed anew at each read, so comparing references would report a change every
    /// time. Other objects count as the same only if they are the same instance; changes inside
    /// them go unnoticed.
    /// </summary>
    private static bool IsSame(object? shown, object? now) => now is ValueType ? now.Equals(shown) : ReferenceEquals(shown, now);

    private void ConfigureView()
    {
        string name = fieldInstance.MemberDescriptor.GetUserFacingName();
        object? value = fieldInstance.GetValue();
        if (value is not IEnumerable items)
        {
            label.text = value == null ? $"{name} (list is null)" : name;
            if (value != null)
            {
                Log.Error($"{value.GetType()} {fieldInstance.MemberDescriptor.Name} is not assignable to IList");
            }

            return;
        }

        listMirror.Clear();
        // Copies all entries, not just those with a row, so the count is right and a change past
        // the limit is noticed too. With 120 entries, 99 get rows and the note says 21.
        listMirror.AddRange(items.Cast<object?>());
        label.text = $"{name} (count: {listMirror.Count})";
        for (int i = 0; i < Math.Min(listMirror.Count, MaxDisplayItems); i++)
        {
            listItemPrefab.Spawn(listRoot.Transform).BindModel(i, new ListItemModel(listMirror[i], fieldInstance.FieldDescriptor.Modifiers));
        }

        if (listMirror.Count > MaxDisplayItems)
        {
            labelPrefab.Spawn(listRoot.Transform).SetText($"{listMirror.Count - MaxDisplayItems} more item(s) not shown...");
        }
    }

    private IEnumerator Refresh(float seconds)
    {
        while (true)
        {
            yield return Wait.RealSeconds(seconds);
            if (fieldInstance.GetValue() is not IEnumerable items)
            {
                yield break;
            }

            if (HasChanged(items))
            {
                // ConfigureView only adds rows, so the old ones must go first.
                listRoot.Transform.DestroyChildren();
                ConfigureView();
            }
        }
    }

    private bool HasChanged(IEnumerable items)
    {
        int count = 0;
        foreach (object? item in items)
        {
            // The count is checked first: it catches a list that has grown and keeps the index
            // within the copy.
            if (count == listMirror.Count || !IsSame(listMirror[count], item))
            {
                return true;
            }

            count++;
        }

        // Reached when all entries match, so only a shorter list is left to find: [1, 2] against a
        // copy of [1, 2, 3] gives 2 < 3.
        return count < listMirror.Count;
    }

    private sealed class ListItemModel(object? listItem, IReadOnlyList<IDebugModifier> listModifiers) : IValueModel
    {
        public bool IsReadOnly => true;

        /// <summary>
        /// A null entry has no type to ask; as a string it gets the text field, which shows null as
        /// empty text.
        /// </summary>
        public Type ValueType => listItem?.GetType() ?? typeof(string);

        public IReadOnlyList<IDebugModifier> Modifiers => listModifiers;

        public object? GetValue() => listItem;
    }
}

/// <summary>An entry of a list.</summary>
public sealed class ListItemField : Component
{
    [Required] public Label indexText = null!;
    [Required] public InputFieldContainer inputFieldContainer = null!;

    public void BindModel(int index, IValueModel item)
    {
        indexText.text = $"{index}";
        inputFieldContainer.BindModel(item);
    }
}
