using Mono.Cecil;
using Mono.Cecil.Cil;

namespace Tests;

/// <summary>
/// Finds the types and members that a program uses, starting at its entry point. Follows calls from method to method. An override counts only if
/// its type can be created and its base method can be called.
/// </summary>
sealed class Reachability(IReadOnlyList<TypeDefinition> types, IReadOnlySet<string> namesInContent, Func<TypeReference, bool> isOurs)
{
    readonly HashSet<IMemberDefinition> reached = [];
    readonly HashSet<TypeDefinition> created = [], records = [];
    readonly Queue<MethodDefinition> unread = [];
    /// <summary>Lambdas that read or write an attribute of a component. They count as used if the component can be created.</summary>
    readonly List<(TypeDefinition Component, MethodDefinition Accessor)> accessors = [];

    internal IReadOnlySet<IMemberDefinition> Reached => reached;

    internal void AddProgram(ModuleDefinition program)
    {
        Reach(program.EntryPoint);
        foreach (var attribute in program.Assembly.CustomAttributes)
            if (attribute.AttributeType.Name == "ComponentListAttribute") Create(attribute.ConstructorArguments[0].Value);
    }

    internal void AddTool(ModuleDefinition tool)
    {
        foreach (var type in tool.GetTypes())
        {
            Mention(type.BaseType);
            foreach (var method in type.Methods.Where(static method => method.HasBody)) Read(method);
        }
    }

    internal void Add(IMemberDefinition member)
    {
        if (member is TypeDefinition type)
        {
            Create(type);
            foreach (var method in type.Methods) Reach(method);
            foreach (var nested in type.NestedTypes) Add(nested);
        }
        foreach (var part in PartsOf(member))
            if (part is MethodDefinition method) Reach(method);
            else reached.Add(part);
    }

    internal void Run()
    {
        do
        {
            while (unread.TryDequeue(out var method)) Read(method);
            foreach (var type in types) FindEntries(type);
            foreach (var type in created.ToList()) ReachOverrides(type);
            foreach (var (component, accessor) in accessors)
                if (created.Any(type => BasesOf(type).Contains(component))) Reach(accessor);
        }
        while (unread.Count > 0);
    }

    /// <summary>Adds types and methods that the program finds by reflection: by an attribute, or by a name in a table or template.</summary>
    void FindEntries(TypeDefinition type)
    {
        if (type.CustomAttributes.Any(static a => a.AttributeType.Name is "ModelRegister" or "RedDotTrigger")) Create(type);
        if (!type.IsAbstract && namesInContent.Contains(type.Name) && BasesOf(type).Any(static above => above.Name == "BaseUI")) Create(type);
        foreach (var method in type.Methods)
        {
            if (method.CustomAttributes.Any(static a => a.AttributeType.Name is "ModuleInitializerAttribute")
                || method.IsStatic && namesInContent.Contains(method.Name) && reached.Contains(type)
                || created.Contains(type) && method.CustomAttributes.Any(static a => a.AttributeType.Name == "FromNativeAttribute")) Reach(method);
        }
    }

    void ReachOverrides(TypeDefinition type)
    {
        var family = BasesOf(type).ToList();
        var contracts = family.SelectMany(InterfacesOf).Distinct().ToList();
        foreach (var member in family.Where(one => isOurs(one)))
            foreach (var method in member.Methods.Where(static method => method.IsVirtual && !method.IsAbstract))
            {
                if (reached.Contains(method)) continue;
                if (method.HasOverrides && method.Overrides.Select(static o => o.Resolve()).Any(IsCalled)
                    || family.SkipWhile(one => one != member).Skip(1).Concat(contracts).SelectMany(static above => above.Methods)
                        .Any(promise => IsSameSlot(promise, method) && IsCalled(promise)))
                    Reach(method);
            }
    }

    /// <summary>Returns whether a virtual method can be called. Methods of .NET types always count as called.</summary>
    bool IsCalled(MethodDefinition? promise) => promise is null || !isOurs(promise.DeclaringType) || reached.Contains(promise);

    void Read(MethodDefinition method)
    {
        Mention(method.ReturnType);
        foreach (var parameter in method.Parameters) Mention(parameter.ParameterType);
        foreach (var owner in (ICustomAttributeProvider[])[method, method.DeclaringType]) ReadAttributes(owner);
        if (!method.HasBody) return;
        foreach (var variable in method.Body.Variables) Mention(variable.VariableType);
        var isComponentList = method.DeclaringType.Interfaces.Any(static contract => contract.InterfaceType.Name == "IComponentList");
        foreach (var step in method.Body.Instructions)
            switch (step.Operand)
            {
                case MethodReference { DeclaringType.Name: "ComponentTypes", Name: "Add" } call when isComponentList && call is GenericInstanceMethod add:
                    Reach(call);
                    if (step.Previous.Operand is string name && namesInContent.Contains(name)) Create(add.GenericArguments[0]);
                    break;
                case MethodReference { Name: "AddBase" } call when isComponentList: Reach(call); break;
                case MethodReference call:
                    if (isComponentList && step.OpCode.Code == Code.Ldftn && call.Resolve() is { Parameters: [{ ParameterType: var component }, ..] } accessor
                        && component.Resolve() is { } owner) accessors.Add((owner, accessor));
                    else Reach(call, step.OpCode.Code == Code.Newobj);
                    break;
                case FieldReference field when step.OpCode.Code is not (Code.Stfld or Code.Stsfld): Mention(field.FieldType); Reach(field); break;
                case FieldReference field: Mention(field.FieldType); Mention(field.DeclaringType); break;
                case TypeReference named when step.OpCode.Code == Code.Ldtoken: Create(named); break;
                case TypeReference named: Mention(named); break;
            }
    }

    void ReadAttributes(ICustomAttributeProvider owner)
    {
        foreach (var attribute in owner.CustomAttributes.Where(attribute => isOurs(attribute.AttributeType)))
        {
            Reach(attribute.Constructor);
            foreach (var argument in attribute.ConstructorArguments) if (argument.Value is TypeReference type) { Mention(type); Record(type); }
            foreach (var argument in attribute.Properties) if (argument.Argument.Value is TypeReference type) { Mention(type); Record(type); }
        }
    }

    void Reach(MethodReference? used, bool creates = false)
    {
        if (used is null) return;
        Mention(used.DeclaringType);
        if (used is GenericInstanceMethod made)
        {
            var definition = made.ElementMethod.Resolve();
            for (var i = 0; i < made.GenericArguments.Count; i++)
            {
                Mention(made.GenericArguments[i]);
                Record(made.GenericArguments[i]);
                if (definition is null || definition.GenericParameters[i].HasDefaultConstructorConstraint || definition.Name is "GetModule")
                    Create(made.GenericArguments[i]);
            }
        }
        if (creates && used.DeclaringType.Resolve() is { } owner && isOurs(owner)) created.Add(owner);
        if (used.DeclaringType is not ArrayType && used.Resolve() is { } method && isOurs(method.DeclaringType)) Reach(method);
    }

    void Reach(FieldReference used)
    {
        Mention(used.DeclaringType);
        if (used.Resolve() is { } field && isOurs(field.DeclaringType)) reached.Add(field);
    }

    void Reach(MethodDefinition method)
    {
        if (!reached.Add(method)) return;
        Mention(method.DeclaringType);
        unread.Enqueue(method);
    }

    void Mention(TypeReference? type)
    {
        switch (type)
        {
            case null or GenericParameter: return;
            case GenericInstanceType made:
                var definition = made.ElementType.Resolve();
                foreach (var (argument, index) in made.GenericArguments.Select(static (argument, index) => (argument, index)))
                {
                    Mention(argument);
                    if (definition is not null && definition.GenericParameters[index].HasDefaultConstructorConstraint) Create(argument);
                }
                break;
        }
        if (type is TypeSpecification wrapped) { Mention(wrapped.ElementType); return; }
        if (type.Resolve() is not { } found || !isOurs(found) || !reached.Add(found)) return;
        Mention(found.DeclaringType);
        Mention(found.BaseType);
        foreach (var contract in found.Interfaces) Mention(contract.InterfaceType);
        if (found.Methods.FirstOrDefault(static method => method.IsConstructor && method.IsStatic) is { } initialiser) Reach(initialiser);
        if (found.IsValueType) created.Add(found);
        ReadAttributes(found);
    }

    void Create(object? type)
    {
        if (type is GenericInstanceType made) foreach (var argument in made.GenericArguments) Record(argument);
        if (type is not TypeReference reference || reference is GenericParameter || reference.Resolve() is not { } found || !isOurs(found)) return;
        Mention(found);
        if (found.IsAbstract || !created.Add(found)) return;
        foreach (var method in found.Methods)
            if (method is { IsConstructor: true, IsStatic: false, Parameters.Count: 0 }) Reach(method);
    }

    /// <summary>
    /// Adds the public fields and properties of a record, and of the records that it contains. They count as used, because files, tables and server replies
    /// contain them.
    /// </summary>
    void Record(TypeReference? type)
    {
        if (type is GenericInstanceType made) foreach (var argument in made.GenericArguments) Record(argument);
        if (type is ArrayType array) Record(array.ElementType);
        if (type is null or GenericParameter or ArrayType || type.Resolve() is not { } found || !isOurs(found) || found.IsEnum || found.IsInterface) return;
        if (BasesOf(found).Any(static above => above.Name is "Component" or "UIObject" or "GameFrameModule" or "ProcedureBase" or "FsmBase" or "ControlBase`1")
            || !records.Add(found)) return;
        Create(found);
        Record(found.BaseType);
        foreach (var field in found.Fields.Where(static field => field is { IsPublic: true, IsStatic: false }))
        {
            reached.Add(field);
            Mention(field.FieldType);
            Record(field.FieldType);
        }
        foreach (var property in found.Properties.Where(static property => property is { GetMethod.IsPublic: true, GetMethod.IsStatic: false }))
        {
            Reach(property.GetMethod);
            if (property.SetMethod is { } set) Reach(set);
            Record(property.PropertyType);
        }
    }

    /// <summary>Returns the type itself and then its base classes.</summary>
    internal static IEnumerable<TypeDefinition> BasesOf(TypeDefinition type)
    {
        for (var at = type; at != null; at = at.BaseType?.Resolve()) yield return at;
    }

    internal static IEnumerable<TypeDefinition> InterfacesOf(TypeDefinition type) =>
        type.Interfaces.Select(static contract => contract.InterfaceType.Resolve()).OfType<TypeDefinition>()
            .SelectMany(static one => InterfacesOf(one).Prepend(one));

    internal static bool IsSameSlot(MethodDefinition promise, MethodDefinition method) =>
        promise.IsVirtual && promise.Name == method.Name && promise.Parameters.Count == method.Parameters.Count;

    /// <summary>Returns the accessor methods of a property or an event. For all other members, returns the member itself.</summary>
    internal static IEnumerable<IMemberDefinition> PartsOf(IMemberDefinition member) => member switch
    {
        PropertyDefinition property => ((IMemberDefinition?[])[property.GetMethod, property.SetMethod]).OfType<IMemberDefinition>(),
        EventDefinition @event => [@event.AddMethod, @event.RemoveMethod],
        _ => [member],
    };
}
