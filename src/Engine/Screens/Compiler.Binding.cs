/*
 * Turns the names in "bind" attributes and references by id into steps of a plan, which later fill
 * the fields of each created instance. Bind and Finish check names and types while compiling and
 * report faults with their place; Source picks the part of an element that fits the field.
 * AddOwner must register an owner before Bind can fill it. Finish comes last, since references may
 * point to elements further down, and it then passes each owner's filled members to OwnerDone.
 */
namespace Felt;

internal sealed partial class Compiler
{
    // The filled members of each object created by "is", so that the checker can find unbound ones.
    private readonly Dictionary<PlanItem, (Place Place, HashSet<string> Filled)> _owners = [];
    /// <summary>
    /// References wait here until Finish, because the element with the id may not exist yet when
    /// the attribute is read.
    /// </summary>
    private readonly List<(PlanItem Item, Member Member, Value Value)> _references = [];

    /// <summary>
    /// Stores the current plan with the owner, so that Bind can tell when a name crosses into
    /// another template. The place is kept for reports about members left unfilled.
    /// </summary>
    private Owner AddOwner(PlanNode node, Type type, Place place)
    {
        var owner = new Owner(AddItem(node, type), _plan);
        _owners.Add(owner.Item, (place, new HashSet<string>(StringComparer.Ordinal)));
        return owner;
    }

    /// <summary>
    /// Items that were not created as owners are ignored, so callers need not check first.
    /// </summary>
    private void NoteFilled(PlanItem item, string member)
    {
        if (_owners.TryGetValue(item, out var owner))
            owner.Filled.Add(member);
    }

    /// <summary>Binds an element to the named field of the owner that encloses the place where the name was written.</summary>
    private void Bind(string name, Value from, PlanNode? node, Owner? self, Template? template)
    {
        // A trailing "[]" adds to a collection instead of setting the field: "cards[]" appends to
        // the field "cards".
        bool appends = name.EndsWith("[]", StringComparison.Ordinal);
        string field = appends ? name[..^2] : name;
        if (from.Owner is not { } owner)
        {
            _report.Add(from.Place, $"'{name}' binds to nothing: no 'is' around it");
            return;
        }
        // Item indexes count within one plan, so a step of this plan could not reach an object
        // that belongs to another.
        if (owner.Plan != _plan)
        {
            _report.Add(from.Place, $"'{name}' lies in a template of its own and cannot be bound outside of it");
            return;
        }
        if (Member.Find(owner.Item.Type, field) is not { } member)
        {
            _report.Add(from.Place, $"{owner.Item.Type.Name} has no public field '{field}'");
            return;
        }
        if (appends && member.EntryType is null)
        {
            _report.Add(from.Place, $"'{field}' of {owner.Item.Type.Name} is no array or list");
            return;
        }
        // An appended element is matched against the entry type, not against the type of the
        // collection.
        Type type = appends ? member.EntryType! : member.Type;
        if (Source(type, node, self, template) is not { } source)
        {
            _report.Add(from.Place, $"'{field}' of {owner.Item.Type.Name} is a {type.Name}, which this element has not");
            return;
        }
        // Appending to the same field repeatedly is normal; setting it again is a fault. The step
        // is added even then, so the later value wins.
        if (!appends && !_owners[owner.Item].Filled.Add(member.Name))
            _report.Add(from.Place, $"'{field}' of {owner.Item.Type.Name} is filled twice");
        NoteFilled(owner.Item, member.Name);
        // The step holds an index, not an object, and looks it up in the instance being made. One
        // plan can therefore fill many instances.
        int target = owner.Item.Index;
        _plan.Steps.Add(appends
            ? made => member.Append(made.Items[target], source(made))
            : made => member.Set(made.Items[target], source(made)));
    }

    /// <summary>Returns a getter for the part of an element that fits a field of this type; null when none does.</summary>
    private Func<PlanInstance, object>? Source(Type type, PlanNode? node, Owner? self, Template? template)
    {
        // A template has no element to search, so it only fits a field that can hold a Template.
        if (template is not null)
            return type.IsAssignableFrom(typeof(Template)) ? _ => template : null;
        if (node is null)
            return null;
        int at = node.Index;
        if (type == typeof(SceneObject))
            return made => made.Objects[at];
        if (type == typeof(Transform) || type == typeof(RectTransform))
            return made => made.Objects[at].Transform;
        // The object created by "is" on this element comes before its other items, so a field of a
        // base type gets that object.
        PlanItem? item = self is not null && type.IsAssignableFrom(self.Item.Type) ? self.Item : Find(node, type);
        // These two are added on demand: binding a CanvasGroup field is enough to give the element
        // one. Other missing types make the caller report a fault.
        if (item is null && (type == typeof(CanvasGroup) || type == typeof(LayoutElement)))
            item = AddItem(node, type);
        if (item is null)
            return null;
        int index = item.Index;
        return made => made.Items[index];
    }

    /// <summary>Resolves references by id, which needs all elements to be known.</summary>
    private void Finish()
    {
        foreach ((PlanItem item, Member member, Value value) in _references)
        {
            // Each word is one id. A collection receives them in the written order; a plain field
            // is set once per word, so the last one stays.
            bool appends = member.EntryType is not null;
            foreach (string word in value.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                int index = item.Index;
                // An id can lead to a node of another plan, whose index may be out of range here
                // or belong to a different node. The range is checked before the lookup, then the
                // identity.
                if (!value.Scope.Ids.TryGetValue(word.TrimStart('#'), out PlanNode? node)
                    || node.Index >= _plan.Nodes.Count || _plan.Nodes[node.Index] != node)
                    _report.Add(value.Place, $"there is no element with the id '{word}'");
                else if (Source(member.EntryType ?? member.Type, node, null, null) is not { } source)
                    _report.Add(value.Place, $"'{word}' has no {(member.EntryType ?? member.Type).Name} for '{member.Name}'");
                else if (appends)
                    _plan.Steps.Add(made => member.Append(made.Items[index], source(made)));
                else
                    _plan.Steps.Add(made => member.Set(made.Items[index], source(made)));
            }
        }
        // The checker uses these sets to find required fields that were never bound, so they must
        // be complete by now.
        foreach ((PlanItem item, (Place place, HashSet<string> filled)) in _owners)
            OwnerDone?.Invoke(item, place, filled);
    }
}
