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
    /// <summary>Lambdas that get or set a component's value for templates (see `ComponentTypes`). They count as used if the component can be created.</summary>
    readonly List<(TypeDefinition Component, MethodDefinition Accessor)> accessors = [];

    internal IReadOnlySet<IMemberDefinition> Reached => reached;

    internal void AddProgram(ModuleDefinition program)
    {
        AddUsed(program.EntryPoint);
        foreach (var attribute in program.Assembly.CustomAttributes)
            if (attribute.AttributeType.Name == "ComponentListAttribute") AddCreated(attribute.ConstructorArguments[0].Value);
    }

    internal void AddTool(ModuleDefinition tool)
    {
        foreach (var type in tool.GetTypes())
        {
            AddType(type.BaseType);
            foreach (var method in type.Methods.Where(static method => method.HasBody)) ReadMethod(method);
        }
    }

    internal void Add(IMemberDefinition member)
    {
        if (member is TypeDefinition type)
        {
            AddCreated(type);
            foreach (var method in type.Methods) AddUsed(method);
            foreach (var nested in type.NestedTypes) Add(nested);
        }
        foreach (var part in GetAccessors(member))
            if (part is MethodDefinition method) AddUsed(method);
            else reached.Add(part);
    }

    internal void Run()
    {
        do
        {
            while (unread.TryDequeue(out var method)) ReadMethod(method);
            foreach (var type in types) AddReflectedMembers(type);
            foreach (var type in created.ToList()) AddOverrides(type);
            foreach (var (component, accessor) in accessors)
                if (created.Any(type => GetBaseTypes(type).Contains(component))) AddUsed(accessor);
        }
        while (unread.Count > 0);
    }

    /// <summary>Adds types and methods that the program finds by reflection: by an attribute, or by a name in a table or template.</summary>
    void AddReflectedMembers(TypeDefinition type)
    {
        if (type.CustomAttributes.Any(static a => a.AttributeType.Name is "ModelRegister" or "RedDotTrigger")) AddCreated(type);
        if (!type.IsAbstract && namesInContent.Contains(type.Name) && GetBaseTypes(type).Any(static above => above.Name == "BaseUI")) AddCreated(type);
        foreach (var method in type.Methods)
        {
            if (method.CustomAttributes.Any(static a => a.AttributeType.Name is "ModuleInitializerAttribute")
                || method.IsStatic && namesInContent.Contains(method.Name) && reached.Contains(type)
                || created.Contains(type) && method.CustomAttributes.Any(static a => a.AttributeType.Name == "FromNativeAttribute")) AddUsed(method);
        }
    }

    void AddOverrides(TypeDefinition type)
    {
        var family = GetBaseTypes(type).ToList();
        var contracts = family.SelectMany(GetInterfaces).Distinct().ToList();
        foreach (var member in family.Where(one => isOurs(one)))
            foreach (var method in member.Methods.Where(static method => method.IsVirtual && !method.IsAbstract))
            {
                if (reached.Contains(method)) continue;
                if (method.HasOverrides && method.Overrides.Select(static o => o.Resolve()).Any(IsCalled)
                    || family.SkipWhile(one => one != member).Skip(1).Concat(contracts).SelectMany(static above => above.Methods)
                        .Any(promise => IsSameSlot(promise, method) && IsCalled(promise)))
                    AddUsed(method);
            }
    }

    /// <summary>Returns whether a virtual method can be called. Methods of .NET types always count as called.</summary>
    bool IsCalled(MethodDefinition? promise) => promise is null || !isOurs(promise.DeclaringType) || reached.Contains(promise);

    void ReadMethod(MethodDefinition method)
    {
        AddType(method.ReturnType);
        foreach (var parameter in method.Parameters) AddType(parameter.ParameterType);
        foreach (var owner in (ICustomAttributeProvider[])[method, method.DeclaringType]) ReadAttributes(owner);
        if (!method.HasBody) return;
        foreach (var variable in method.Body.Variables) AddType(variable.VariableType);
        var isComponentList = method.DeclaringType.Interfaces.Any(static contract => contract.InterfaceType.Name == "IComponentList");
        foreach (var step in method.Body.Instructions)
            switch (step.Operand)
            {
                case MethodReference { DeclaringType.Name: "ComponentTypes", Name: "Add" } call when isComponentList && call is GenericInstanceMethod add:
                    // Not AddUsed(call), which would count the component as created even if no template contains it.
                    AddUsed(add.ElementMethod);
                    if (step.Previous.Operand is string name && namesInContent.Contains(name)) AddCreated(add.GenericArguments[0]);
                    break;
                case MethodReference call:
                    if (isComponentList && step.OpCode.Code == Code.Ldftn && call.Resolve() is { Parameters: [{ ParameterType: var component }, ..] } accessor
                        && component.Resolve() is { } owner) accessors.Add((owner, accessor));
                    else AddUsed(call, step.OpCode.Code == Code.Newobj);
                    break;
                case FieldReference field when step.OpCode.Code is not (Code.Stfld or Code.Stsfld): AddType(field.FieldType); AddUsed(field); break;
                case FieldReference field: AddType(field.FieldType); AddType(field.DeclaringType); break;
                case TypeReference named when step.OpCode.Code == Code.Ldtoken: AddCreated(named); break;
                case TypeReference named: AddType(named); break;
            }
    }

    void ReadAttributes(ICustomAttributeProvider owner)
    {
        foreach (var attribute in owner.CustomAttributes.Where(attribute => isOurs(attribute.AttributeType)))
        {
            AddUsed(attribute.Constructor);
            foreach (var argument in attribute.ConstructorArguments) if (argument.Value is TypeReference type) { AddType(type); AddRecord(type); }
            foreach (var argument in attribute.Properties) if (argument.Argument.Value is TypeReference type) { AddType(type); AddRecord(type); }
        }
    }

    void AddUsed(MethodReference? used, bool creates = false)
    {
        if (used is null) return;
        AddType(used.DeclaringType);
        if (used is GenericInstanceMethod made)
        {
            var definition = made.ElementMethod.Resolve();
            for (var i = 0; i < made.GenericArguments.Count; i++)
            {
                AddType(made.GenericArguments[i]);
                AddRecord(made.GenericArguments[i]);
                if (definition is null || definition.GenericParameters[i].HasDefaultConstructorConstraint || definition.Name is "GetModule")
                    AddCreated(made.GenericArguments[i]);
            }
        }
        if (creates && used.DeclaringType.Resolve() is { } owner && isOurs(owner)) created.Add(owner);
        if (used.DeclaringType is not ArrayType && used.Resolve() is { } method && isOurs(method.DeclaringType)) AddUsed(method);
    }

    void AddUsed(FieldReference used)
    {
        AddType(used.DeclaringType);
        if (used.Resolve() is { } field && isOurs(field.DeclaringType)) reached.Add(field);
    }

    void AddUsed(MethodDefinition method)
    {
        if (!reached.Add(method)) return;
        AddType(method.DeclaringType);
        unread.Enqueue(method);
    }

    void AddType(TypeReference? type)
    {
        switch (type)
        {
            case null or GenericParameter: return;
            case GenericInstanceType made:
                var definition = made.ElementType.Resolve();
                foreach (var (argument, index) in made.GenericArguments.Select(static (argument, index) => (argument, index)))
                {
                    AddType(argument);
                    if (definition is not null && definition.GenericParameters[index].HasDefaultConstructorConstraint) AddCreated(argument);
                }
                break;
        }
        if (type is TypeSpecification wrapped) { AddType(wrapped.ElementType); return; }
        if (type.Resolve() is not { } found || !isOurs(found) || !reached.Add(found)) return;
        AddType(found.DeclaringType);
        AddType(found.BaseType);
        foreach (var contract in found.Interfaces) AddType(contract.InterfaceType);
        if (found.Methods.FirstOrDefault(static method => method.IsConstructor && method.IsStatic) is { } initialiser) AddUsed(initialiser);
        if (found.IsValueType) created.Add(found);
        ReadAttributes(found);
    }

    void AddCreated(object? type)
    {
        if (type is GenericInstanceType made) foreach (var argument in made.GenericArguments) AddRecord(argument);
        if (type is not TypeReference reference || reference is GenericParameter || reference.Resolve() is not { } found || !isOurs(found)) return;
        AddType(found);
        if (found.IsAbstract || !created.Add(found)) return;
        foreach (var method in found.Methods)
            if (method is { IsConstructor: true, IsStatic: false, Parameters.Count: 0 }) AddUsed(method);
    }

    /// <summary>
    /// Adds the public fields and properties of a record, and of the records that it contains. They count as used, because files, tables and server replies
    /// contain them.
    /// </summary>
    void AddRecord(TypeReference? type)
    {
        if (type is GenericInstanceType made) foreach (var argument in made.GenericArguments) AddRecord(argument);
        if (type is ArrayType array) AddRecord(array.ElementType);
        if (type is null or GenericParameter or ArrayType || type.Resolve() is not { } found || !isOurs(found) || found.IsEnum || found.IsInterface) return;
        if (GetBaseTypes(found)
            .Any(static above => above.Name is "Component" or "UIObject" or "GameFrameModule" or "ProcedureBase" or "FsmBase" or "ControlBase`1")
            || !records.Add(found)) return;
        AddCreated(found);
        AddRecord(found.BaseType);
        foreach (var field in found.Fields.Where(static field => field is { IsPublic: true, IsStatic: false }))
        {
            reached.Add(field);
            AddType(field.FieldType);
            AddRecord(field.FieldType);
        }
        foreach (var property in found.Properties.Where(static property => property is { GetMethod.IsPublic: true, GetMethod.IsStatic: false }))
        {
            AddUsed(property.GetMethod);
            if (property.SetMethod is { } set) AddUsed(set);
            AddRecord(property.PropertyType);
        }
    }

    /// <summary>Returns the type itself and then its base classes.</summary>
    internal static IEnumerable<TypeDefinition> GetBaseTypes(TypeDefinition type)
    {
        for (var at = type; at != null; at = at.BaseType?.Resolve()) yield return at;
    }

    internal static IEnumerable<TypeDefinition> GetInterfaces(TypeDefinition type) =>
        type.Interfaces.Select(static contract => contract.InterfaceType.Resolve()).OfType<TypeDefinition>()
            .SelectMany(static one => GetInterfaces(one).Prepend(one));

    internal static bool IsSameSlot(MethodDefinition promise, MethodDefinition method) =>
        promise.IsVirtual && promise.Name == method.Name && promise.Parameters.Count == method.Parameters.Count;

    /// <summary>Returns the accessor methods of a property or an event. For all other members, returns the member itself.</summary>
    internal static IEnumerable<IMemberDefinition> GetAccessors(IMemberDefinition member) => member switch
    {
        PropertyDefinition property => ((IMemberDefinition?[])[property.GetMethod, property.SetMethod]).OfType<IMemberDefinition>(),
        EventDefinition @event => [@event.AddMethod, @event.RemoveMethod],
        _ => [member],
    };
}
