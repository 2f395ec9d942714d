namespace KRT.CustomerService;

/// <summary>Who gets to read an entry of the report.</summary>
[Flags]
public enum DeliveryLocation
{
    None = 0,
    Email = 1,
    Helpshift = 2,
    HelpshiftAndEmail = Email | Helpshift,
}
