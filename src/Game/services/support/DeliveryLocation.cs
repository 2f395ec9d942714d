namespace KRT.CustomerService;

/// <summary>Which support channels receive an entry of the support report.</summary>
[Flags]
public enum DeliveryLocation
{
    None = 0,
    Email = 1,
    Helpshift = 2,
    HelpshiftAndEmail = Email | Helpshift,
}
